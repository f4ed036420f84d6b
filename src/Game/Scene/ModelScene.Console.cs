namespace Lockwork.Game.Scene;

// What developers can do with an open model.
public partial class ModelScene
{
    public void ExecuteConsoleCommand(ConsoleCommand command, string[] arguments) { }

    private bool HandleDeveloperControl(ElementId element) => false;

    private bool HandleLightSlider(ElementId element, MessageArg? arg) => false;

    /// <summary>Tells the server where the model is to stand from now on.</summary>
    private void ReportPlacement(MessageSubId what) { }
}
