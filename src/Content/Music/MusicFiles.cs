namespace Lockwork.Content.Music;

/// <summary>Two quiet pieces to take things apart to. They end as softly as they begin, since the game leaves a pause between them.</summary>
internal static class MusicFiles
{
    /// <summary>Called by their numbers, as the game asks for them.</summary>
    public static IEnumerable<(string Name, byte[] Bytes)> Read(OutputFolder folder)
    {
        OutputFolder kept = folder.Keep("music", Sources.Digest("Music"), made => Parallel.Invoke(
            () => made.Write("1.wav", Workbench()), () => made.Write("2.wav", Clockwork())));
        return new[] { "1.wav", "2.wav" }.Select(name => (name, kept.Read(name)));
    }

    /// <summary>Late, the lamp over the bench: slow strings, and a music box that thinks before each answer. In D minor.</summary>
    private static byte[] Workbench()
    {
        const float beat = 0.92f;
        int[][] chords = [[26, 45, 52, 57], [22, 45, 50, 53], [29, 45, 48, 55], [24, 43, 52, 55], [31, 46, 50, 57], [22, 46, 53, 57], [33, 45, 50, 52], [26, 45, 50, 53]];
        // Beat and note within the eight beats of each chord.
        (float, int)[][] box =
        [
            [(0, 69), (1.5f, 72), (3, 74), (5, 69)],
            [(0, 65), (1.5f, 69), (3, 70)],
            [(0, 67), (1, 69), (2.5f, 72), (5, 76), (6, 74)],
            [(0, 72), (3, 67)],
            [(0, 70), (1.5f, 69), (3, 67), (4.5f, 62)],
            [(0, 65), (2, 70), (4, 74), (5, 72), (6, 70)],
            [(0, 69), (1.5f, 67), (3, 64)],
            [(0, 62), (4, 69)],
        ];
        var band = new Player(chords.Length * 8 * beat + 7);
        for (int bar = 0; bar < chords.Length; bar++)
        {
            float at = 0.5f + bar * 8 * beat;
            band.Bass(at, chords[bar][0] + 12, 0.42f);
            band.Bass(at + 5 * beat, chords[bar][0] + 12, 0.22f);
            for (int i = 1; i < chords[bar].Length; i++) band.Strings(at, 8 * beat, chords[bar][i], 0.2f, (i - 2) * 0.55f);
            if (bar == 0) continue;
            foreach ((float on, int note) in box[bar]) band.Pluck(at + on * beat, note, 0.24f, MathF.Sin(note) * 0.5f);
        }
        return band.Record(0.35f);
    }

    /// <summary>Small wheels that run into each other: three figures of different length, so that they meet anew each time. In F.</summary>
    private static byte[] Clockwork()
    {
        const float step = 0.31f;
        const int steps = 192;
        int[][] figures = [[65, 69, 72, 76, 72, 69], [60, 67, 64, 67, 71], [77, -1, -1, 76, -1, 72, -1, -1]];
        int[] bass = [29, 26, 22, 24, 29, 33, 22, 24];
        int[][] strings = [[53, 57, 60], [53, 57, 62], [50, 53, 57], [52, 55, 60], [53, 57, 60], [52, 57, 60], [50, 53, 58], [52, 55, 58]];
        var band = new Player(steps * step + 7);
        for (int i = 0; i < steps; i++)
        {
            float at = 0.3f + i * step, part = (float)i / steps, loud = MathF.Sin(MathF.PI * Math.Clamp(part * 1.15f, 0, 1));
            if (i % 2 == 0) band.Tick(at, i % 4 == 0, 0.028f + 0.012f * loud);
            Turn(0, every: 1, from: 12, 0.13f, -0.45f);
            Turn(1, every: 1, from: 60, 0.1f, 0.5f);
            Turn(2, every: 2, from: 24, 0.15f, 0.05f);
            if (i % 24 != 0) continue;
            int bar = i / 24;
            band.Bass(at, bass[bar] + 12, 0.4f);
            band.Bass(at + 15 * step, bass[bar] + 12, 0.2f);
            for (int voice = 0; voice < 3; voice++) band.Strings(at, 24 * step, strings[bar][voice], 0.13f, (voice - 1) * 0.6f);

            void Turn(int wheel, int every, int from, float level, float side)
            {
                int[] figure = figures[wheel];
                int note = figure[i / every % figure.Length];
                if (i < from || i > steps - 10 || i % every != 0 || note < 0) return;
                band.Pluck(at, note, level * (0.35f + 0.65f * loud) * (i / every % figure.Length == 0 ? 1.25f : 1), side);
            }
        }
        return band.Record(0.32f);
    }
}
