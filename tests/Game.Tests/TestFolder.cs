namespace Lockwork.Game.Tests;

/// <summary>Folders that a test leaves behind.</summary>
internal static class TestFolder
{
    /// <summary>A download that was on its way when the game ended may still write its file.</summary>
    public static void Delete(string folder)
    {
        Assert.True(RealTime.Until(() =>
        {
            try
            {
                if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }), $"{folder} can't be deleted.");
    }
}
