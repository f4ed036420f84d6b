/*
 * Opens two models side by side from one answer of the server. StartComparison drops a load that
 * is under way, keeps the answer and starts LoadPair, which loads the models in turn. With both
 * there, PlacePair sets up and links their scenes, and ShowModel takes over; when a step fails,
 * LetPairGo unloads what has come so far.
 */
namespace Lockwork.Game.Catalogue;

// Opening two models side by side.
public sealed partial class ModelOpening
{
    private const int MostComparedParts = 999;

    /// <summary>A comparison may ask about so many parts.</summary>
    public ProtectedInt ComparisonPartLimit { get; private set; } = new(MostComparedParts);

    /// <summary>The next comparison asks about all.</summary>
    internal bool ComparisonNoLimitOnce { get; set; }

    /// <summary>The answer to a comparison has come: loads both models, one after the other.</summary>
    public void StartComparison(KeyValueArg answer)
    {
        AbandonModel();
        OpenItemAnswer = answer;
        OpenItemValue = answer.GetInt(Keys.Time);
        // The one-time flag outranks the limit in the answer, and is used up by the next line.
        ComparisonPartLimit = new ProtectedInt(ComparisonNoLimitOnce ? MostComparedParts : answer.GetInt(Keys.Limit, MostComparedParts));
        ComparisonNoLimitOnce = false;
        app.StartTask(LoadPair(answer));
    }

    private IEnumerable<Wait> LoadPair(KeyValueArg answer)
    {
        // A slot stays null until its load starts, which LetPairGo allows for.
        var models = new ModelLoadRequest[Keys.ComparisonSuffixes.Length];
        for (int i = 0; i < models.Length; i++)
        {
            if (app.Items.FindItemByName(answer.GetString(Pairs.Key(Keys.Item, i + 1))) is not { } item)
            {
                LetPairGo(models);
                app.ShowScreen(ScreenId.ModelFailed);
                yield break;
            }
            ModelItem = item;
            app.ShowScreen(ScreenId.LoadingModel, force: true);
            // Counts from 1, since 0 means a single model; LoadModel appends the number to its
            // keys for archive and seed.
            ModelLoadRequest model = models[i] = StartModelLoad(item, answer, i + 1);
            yield return Wait.Until(() => model.Done);
            // The session may have ended during the wait, so it is checked after each model;
            // without it the pair goes and no failure is shown.
            if (model.Model != null && app.SignIn.SessionState == SessionState.SignedIn) continue;
            LetPairGo(models);
            if (app.SignIn.SessionState == SessionState.SignedIn) ShowModelFailed(model);
            yield break;
        }
        app.StartTask(ShowModel(PlacePair(models, answer)));
    }

    private ModelScene PlacePair(ModelLoadRequest[] models, KeyValueArg answer)
    {
        ModelScene[] scenes = [.. models.Zip(Keys.ComparisonSuffixes, InstantiateItemModel)];
        for (int i = 0; i < scenes.Length; i++)
        {
            scenes[i].StartActivity = SceneActivity.Compare;
            scenes[i].ComparisonLabel = answer.GetString(Pairs.Key(Keys.Label, i + 1));
            scenes[i].SkipListText = answer.GetString(Keys.Skipped + Keys.ComparisonSuffixes[i]);
        }
        // Only the first scene holds the link, and DestroyModels reaches the second through it.
        scenes[0].ComparisonPartner = scenes[1];
        return scenes[0];
    }

    private static void SayWhatToCompare()
    {
        const float seconds = 8;
        UiManager gui = UiManager.Instance;
        gui.ShowToast(gui.Translate("comparison_task"), HorizontalAnchor.Centre, -1, 28, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, seconds, LayerId.SceneHint);
    }

    private void LetPairGo(ModelLoadRequest?[] models)
    {
        // A failed load has no archive left, and Forget passes over it.
        foreach (ModelLoadRequest? model in models)
            if (model != null) Forget(model);
    }
}
