namespace Lockwork.Server;

/// <summary>What an item costs: coins and tokens, and friends that one must have. Written as "12,30f5".</summary>
internal readonly record struct Price(int Currency, int Tokens, int Friends)
{
    public bool IsFree => Currency == 0 && Tokens == 0 && Friends == 0;

    public static Price Parse(string text)
    {
        string[] parts = text.Split(['f', 'F']), numbers = parts[0].Split(',');
        return new(Number(numbers, 0), Number(numbers, 1), Number(parts, 1));

        static int Number(string[] texts, int i) => i < texts.Length && Util.TryParseInt(texts[i], out int number) ? Math.Max(0, number) : 0;
    }
}
