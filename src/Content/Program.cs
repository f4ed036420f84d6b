using Lockwork.Content;
using Lockwork.Content.Models;

// Makes everything that the game ships with, into the folder given as the only argument.
if (args.Length != 1)
{
    Console.Error.WriteLine("Usage: Lockwork.Content FOLDER");
    return 2;
}

var folder = new OutputFolder(args[0]);
folder.Empty();
ModelFiles.Write(folder);
return 0;
