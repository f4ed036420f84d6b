namespace Lockwork.Content.Models;

/// <summary>The firearms of the game. A new one is one more line here, with its description beside its builder.</summary>
public static class ModelFiles
{
    public static readonly FirearmModel[] All =
    [
        new(1, "pocket_pistol", () => new PocketPistol()),
        new(2, "revolver", () => new Revolver()),
        new(3, "pump_shotgun", () => new PumpShotgun()),
        new(7, "assault_rifle", () => new AssaultRifle()),
        new(4, "bolt_rifle", () => new BoltRifle()),
        new(5, "submachine_gun", () => new SubmachineGun()),
        new(8, "machine_gun", () => new MachineGun()),
        new(6, "service_pistol", () => new ServicePistol()),
    ];

    public static void Write(OutputFolder folder) => Parallel.ForEach(All, model => Make(folder, model).CopyTo(folder));

    /// <summary>One firearm's files, made anew only when something has changed that it is made from.</summary>
    public static OutputFolder Make(OutputFolder folder, FirearmModel model) => folder.Keep("models/" + model.Key, model.Sources, model.Write);
}
