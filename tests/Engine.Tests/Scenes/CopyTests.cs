using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class CopyTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_copy_knows_itself_and_shares_only_what_lies_outside_meshes_and_materials()
    {
        var outside = new SceneObject("outside");
        var template = new SceneObject("target") { Active = false, Layer = 3 };
        var hinge = new SceneObject("hinge", template);
        hinge.Transform.LocalPosition = new(1, 2, 3);
        MeshRenderer plate = hinge.Add<MeshRenderer>();
        plate.Mesh = Mesh.Cube;
        plate.SharedMaterials = [Material.Create("model/lit")!];
        plate.MainMaterial!.Color = new Color(1, 0, 0);
        Target original = template.Add<Target>();
        original.Hinge = hinge.Transform;
        original.Parts.AddRange([hinge, outside]);
        original.Plates = [plate];

        Target copy = CopyMap.Copy(template, template).Get<Target>()!;
        SceneObject ownHinge = copy.Object.Children.Single();
        Assert.Equal((3, false, 1), (copy.Object.Layer, copy.Object.Active, copy.TimesCreated));
        Assert.Equal((ownHinge.Transform, new(1, 2, 3)), (copy.Hinge, copy.Hinge!.LocalPosition));
        Assert.Equal([ownHinge, outside], copy.Parts);
        Assert.Same(ownHinge.Get<MeshRenderer>(), copy.Plates[0]);
        Assert.Equal([hinge, outside], original.Parts);

        Assert.Same(Mesh.Cube, copy.Plates[0].Mesh);
        copy.Plates[0].MainMaterial!.Color = new Color(0, 0, 1);
        Assert.Equal(new Color(1, 0, 0), plate.MainMaterial.Color);
    }

    private class Holder : Component
    {
        /// <summary>Of a base class, and private.</summary>
        private Transform? hinge;

        public Transform? Hinge { get => hinge; set => hinge = value; }
    }

    private sealed class Target : Holder
    {
        public List<SceneObject> Parts { get; } = [];
        public MeshRenderer[] Plates { get; set; } = [];
        public int TimesCreated { get; private set; }

        protected internal override void OnCreated() => TimesCreated = Parts.Count > 0 ? TimesCreated + 1 : 0;
    }
}
