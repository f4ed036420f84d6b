namespace Lockwork.Content.Modelling;

/// <summary>Rows of a firearm whose builder doesn't tell yet what comes off: a text beside it does, in the form that the game reads.</summary>
public static class RowsText
{
    private const int Columns = 11;

    /// <summary>Those that <see cref="PartTable"/> writes.</summary>
    private const string Letters = "SfsgxyANn.!,$;%^-";

    /// <param name="paths">Of the firearm's nodes.</param>
    public static string Translate(WrittenText text, string[] paths)
    {
        (int Number, string Line)[] rows = [.. text.Lines];
        foreach ((int number, string line) in rows)
        {
            string[] columns = line.Split(' ');
            if (columns.Length != Columns) text.Refuse(number, $"A row has {Columns} columns, not {columns.Length}.");
            else
            {
                if (!paths.Contains(columns[0])) text.Refuse(number, $"There is no part {columns[0]}.");
                foreach (char letter in columns[3].Where(letter => !Letters.Contains(letter))) text.Refuse(number, $"No letter {letter} is known.");
                foreach (string other in columns[1].Split(';').Concat(columns[5].Split(';')).Where(other => other != "-"))
                    if (!int.TryParse(other, out int row) || row < 1 || row > rows.Length) text.Refuse(number, $"There is no row {other}.");
            }
        }
        text.Check();
        return string.Concat(rows.Select(row => row.Line + "\n"));
    }
}
