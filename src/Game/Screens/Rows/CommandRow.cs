using System.Text;

namespace Lockwork.Game.Screens;

/// <summary>What a player must be to use a console command.</summary>
internal enum CommandRight
{
    None,
    Tester,
    Administrator,
}

/// <summary>What a console command of the main screens does.</summary>
/// <param name="Run">Gets the words behind the command's own.</param>
/// <param name="Anywhere">Also where no map shows and no firearm's page.</param>
internal sealed record CommandRow(CommandId Id, Action<string[]> Run, CommandRight Right = CommandRight.None, bool Anywhere = false)
{
    public const string Testers = "tester", Administrators = "admin";

    /// <summary>GrantPoints is called tester:grant_points.</summary>
    public string Name
    {
        get
        {
            var name = new StringBuilder(Right switch
            {
                CommandRight.Tester => Testers + ConsoleCommand.GroupSeparator,
                CommandRight.Administrator => Administrators + ConsoleCommand.GroupSeparator,
                _ => "",
            });
            int start = name.Length;
            foreach (char letter in Id.ToString())
            {
                if (char.IsUpper(letter) && name.Length > start) name.Append('_');
                name.Append(char.ToLowerInvariant(letter));
            }
            return name.ToString();
        }
    }

    /// <summary>For commands that can't do without one.</summary>
    public static CommandRow WithText(CommandId id, Action<string> run, CommandRight right = CommandRight.None, bool anywhere = false) =>
        new(id, words =>
        {
            if (words.Length == 0) DevConsole.Log("Something is missing behind the command");
            else run(string.Join(' ', words));
        }, right, anywhere);
}
