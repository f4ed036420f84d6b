/*
 * Registers the paint workshop's console commands and carries them out by command id. One shared
 * instance answers four of them, while paint_capture goes to a PaintWorkshopModule, which passes
 * its arguments to the paint screen. What is handled here works on the workshop of the current
 * model scene.
 */
namespace Lockwork.Game.Paint;

/// <summary>What the console can ask of the paint workshop.</summary>
public sealed class PaintWorkshopCommands : CommandModule
{
    private const string ListFile = "paint_pictures.json";

    public static void Register()
    {
        var owner = new PaintWorkshopCommands();
        DevConsole.AddCommand("paint_save_textures", owner, CommandId.SavePaintTextures);
        DevConsole.AddCommand("paint_upload", owner, CommandId.UploadPaintJobs);
        DevConsole.AddCommand("paint_save_list", owner, CommandId.SaveDecalList);
        DevConsole.AddCommand("paint_forget_design", owner, CommandId.ForgetGalleryDesign);
        DevConsole.AddCommand("paint_capture", new PaintWorkshopModule(), CommandId.CaptureMethod);
    }

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments)
    {
        // Without a model scene that has a workshop, a command ends here without a message.
        if (ModelScene.Instance?.Workshop is not { } workshop) return;
        switch (command.Id)
        {
            case CommandId.SavePaintTextures:
                DevConsole.LogPlain($"{workshop.SaveZoneTextures()} painted textures are saved");
                break;
            case CommandId.UploadPaintJobs:
                workshop.UploadJobs();
                break;
            case CommandId.SaveDecalList:
                DevConsole.LogPlain(ImageStore.Instance?.Manifest is { } manifest ? Util.WriteTextFile(ListFile, manifest.GetRawText()) : "There is no list of pictures");
                break;
            // With gallery id 0 the design isn't tied to the gallery, so the case doesn't match
            // and nothing is redrawn.
            case CommandId.ForgetGalleryDesign when workshop.GalleryId != 0:
                workshop.SetGalleryId(0);
                ModelScene.Instance.PaintScreen?.RedrawWorkshop();
                break;
        }
    }
}
