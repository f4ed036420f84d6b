/*
 * Runs the measures one after another, prints a row for each and tells by its exit code whether
 * they all passed. Given two words, the first of them a name in StartMeasure.Programs, it runs
 * just that program with the second word and ends with 0, without a table. Otherwise the words are
 * filters on the measures' names.
 */
using Lockwork.Bench;

if (args is [var program, var file] && StartMeasure.Programs.TryGetValue(program, out Action<string>? show))
{
    show(file);
    return 0;
}

// The games that are measured have their own words for the terminal.
TextWriter table = Console.Out;
// The real writer was taken into table first, so rows still come out after the console is
// silenced.
Console.SetOut(TextWriter.Null);
table.WriteLine($"{"",-44}  {"ours",12}  {"peer",12}  {"ratio",8}  {"wanted",8}");
bool passed = true;
foreach (Func<Measure> run in new[]
{
    QuadMeasure.Run,
    RayMeasure.Run,
    TapMeasure.Run,
    StartMeasure.Run,
    SteadyFrameMeasure.Run,
    PartRunsMeasure.Run,
    SceneMeasures.Xray,
    SceneMeasures.MirrorFloor,
    SceneMeasures.Sky,
    SceneMeasures.FlyingCases,
    SceneMeasures.Restart,
    PaintMeasures.Colouring,
    PaintMeasures.TopmostZone,
    PaintMeasures.SettingDecal,
    PaintMeasures.Garbage,
    PaintOpeningMeasure.Run,
    RangeMeasures.Exercise,
    RangeMeasures.Shot,
    RangeMeasures.MoreHoles,
    RangeMeasures.Opening,
    RangeMeasures.Garbage,
    GuiMeasure.Time,
    GuiMeasure.Calls,
    GuiMeasure.Garbage,
    MapMeasure.Dragging,
    MapMeasure.FromAfar,
    MapMeasure.Calls,
    MapMeasure.Garbage,
    MapMeasure.Building,
    ScreenMeasures.Settings,
    ScreenMeasures.Language,
    ScreenMeasures.Lists,
    ScreenMeasures.Garbage,
    FoundationMeasures.ReadTextAgain,
    FoundationMeasures.PackText,
    FoundationMeasures.DeliverMessages,
    FoundationMeasures.MessageGarbage,
    ServerMeasures.Ready,
    ServerMeasures.FirstPicture,
    ServerMeasures.Request,
    ServerMeasures.Ranking,
    ServerMeasures.IdleGarbage,
    CrowdMeasure.Run,
    RoadMeasures.SecondStart,
    RoadMeasures.OpenModel,
    RoadMeasures.LateOpening,
    RoadMeasures.Memory,
    RoadMeasures.MapGarbage,
    RoadMeasures.PageGarbage,
    RoadMeasures.ModelGarbage,
    BrowserMeasures.List,
    BrowserMeasures.Browser,
    BrowserMeasures.Search,
    BrowserMeasures.Modes,
    BrowserMeasures.Garbage,
})
{
    // The name is read from the delegate, so the list holds named methods; a lambda would bring a
    // generated name that no filter could sensibly match.
    string name = $"{run.Method.DeclaringType!.Name}.{run.Method.Name}";
    // One matching word is enough: "shot sky" runs RangeMeasures.Shot and SceneMeasures.Sky.
    if (args.Length > 0 && !args.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)))
    {
        continue;
    }
    Measure measure = run();
    table.WriteLine(measure);
    // A failure is remembered but doesn't end the loop, so the later rows are still printed.
    passed &= measure.Passed;
}
return passed ? 0 : 1;
