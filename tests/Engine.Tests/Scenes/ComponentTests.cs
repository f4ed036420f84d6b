/*
 * Checks when components are created, started, stepped, switched and destroyed, and how objects in
 * the tree are found. The tests hang Hooks on scene objects, whose delegates stand for the moments
 * of a component's life, and move time on with Step. Noted makes Hooks that write each moment into
 * the shared list, and Steps takes out what has gathered there since its last call. So every
 * comparison covers just the actions before it, and leaving one out shifts the next.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class ComponentTests : IDisposable
{
    private readonly Host host = new(TestHost.Options);
    private readonly List<string> steps = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Components_start_as_they_were_added_and_step_as_they_say()
    {
        var thing = new SceneObject("thing");
        thing.Add(Noted("late", order: 2));
        thing.Add(Noted("early", order: 1));
        var asleep = new SceneObject("asleep") { Active = false };
        // Creation comes with Add, even on an inactive object; the start waits until the object is
        // active.
        asleep.Add(Noted("asleep"));
        Assert.Equal(["late created", "early created", "asleep created"], Steps());

        host.Step(TestHost.Frame);
        // Starts follow the order of adding, frames the Order: "late" with 2 was added first, yet
        // its frame comes after that of "early" with 1.
        Assert.Equal(["late starts", "early starts", "early", "late"], Steps());

        asleep.Active = true;
        // Get gives the component added first, which is "late".
        thing.Get<Hooks>()!.Enabled = false;
        host.Step(TestHost.Frame);
        Assert.Equal(["asleep on", "late off", "asleep starts", "asleep", "early"], Steps());

        // An inactive parent switches the child off at once, though the child's own Active stays
        // true.
        asleep.Parent = new SceneObject("box") { Active = false };
        Assert.Equal(["asleep off"], Steps());
        // Destroy waits for the step, so "early" still gets its frame. "late" was off already and
        // is not told so twice.
        thing.Destroy();
        host.Step(TestHost.Frame);
        Assert.Equal(["early", "early off", "early gone", "late gone"], Steps());
        Assert.Equal((false, false), (thing.Exists(), thing.Active && thing.ActiveInScene));
    }

    /// <summary>Whatever step it happens in, and whoever goes, the others go on.</summary>
    [Fact]
    public void Anything_can_go_at_once_in_any_step()
    {
        string[] moments = ["created", "start", "frame", "fixed", "before", "after", "drawn", "off", "gone"];
        foreach (string moment in moments)
        {
            // Nine moments with five victims make 45 cases, each with objects of its own.
            foreach (string victim in (string[])["itself", "its object", "the one before", "the one behind", "its parent"])
            {
                var parent = new SceneObject("parent");
                var thing = new SceneObject("thing", parent);
                // The camera looks at the cube from five units away, so that the object is drawn
                // and WillBeDrawn comes.
                thing.Add<Camera>().Transform.Position = new(0, 0, -5);
                thing.Add<MeshRenderer>().Mesh = Mesh.Cube;
                var before = thing.Add(new Hooks());
                Hooks? self = null, behind = null;
                bool done = false;
                // Gives a delegate that acts at the chosen moment, and once. The mark is set
                // before the deed, because destroying something can call "off" and "gone" again
                // from within.
                Action On(string own) => () =>
                {
                    if (own != moment || done) return;
                    done = true;
                    switch (victim)
                    {
                        // During "created" Add has not returned yet, so self is still null and the
                        // component is the last in the list. The one behind doesn't exist then
                        // either, and nothing is destroyed.
                        case "itself": (self ?? thing.Components[^1]).DestroyNow(); break;
                        case "its object": thing.DestroyNow(); break;
                        case "the one before": before.DestroyNow(); break;
                        case "the one behind": behind?.DestroyNow(); break;
                        case "its parent": parent.DestroyNow(); break;
                    }
                };
                self = thing.Add(new Hooks
                {
                    Created = On("created"), Start = On("start"), Frame = On("frame"), FixedStep = On("fixed"), BeforeRender = On("before"),
                    AfterRender = On("after"), WillBeDrawn = _ => On("drawn")(), Switched = _ => On("off")(), Gone = On("gone"),
                });
                // If the object or its parent went during "created", there is nothing left to add
                // to.
                if (thing.Exists()) behind = thing.Add(new Hooks());
                int frames = 0;
                SceneObject other = new("other");
                other.Add(new Hooks { Frame = () => frames++ });

                host.Step(0.02f);
                // Brings on "off" where the object has lasted until now; destroying the parent
                // below does the same for "gone".
                if (thing.Exists()) thing.Active = false;
                host.Step(0.02f);
                parent.DestroyNow();
                host.Step(0.02f);
                Assert.True(done, $"{moment} never came");
                // The other object had its frame in each of the three steps, whatever went away
                // beside it.
                Assert.Equal((3, false, false), (frames, thing.Exists(), self.Exists()));
                other.DestroyNow();
                Assert.Empty(Host.Scene.Objects);
            }
        }
    }

    [Fact]
    public void An_exception_ends_only_the_step_it_comes_from()
    {
        var errors = new List<string>();
        // Keeps the first line of each entry, without the stack trace.
        Host.Log.Written += (_, text, about) => errors.Add(text.Split('\n')[0].Trim());
        int after = 0;
        var thing = new SceneObject("thing");
        thing.Add<Camera>();
        thing.Add(new Hooks
        {
            Created = Fail("created"), Start = Fail("start"), Frame = Fail("frame"), FixedStep = Fail("fixed"),
            BeforeRender = Fail("before"), AfterRender = Fail("after"), Switched = _ => Fail("off")(), Gone = Fail("gone"),
        });
        thing.Add(new Hooks { Frame = () => after++, AfterRender = () => after++, Gone = () => after++ });
        host.Step(0.02f);
        thing.DestroyNow();
        // The second component has its frame, its "after" and its "gone", one each, although the
        // first threw in the same steps.
        Assert.Equal(3, after);
        // The fixed step comes before the frame. A throw in one step doesn't keep the component
        // from its later ones.
        string[] expected = ["created", "start", "fixed", "frame", "before", "after", "off", "gone"];
        Assert.Equal(expected.Select(what => $"Hooks on thing: System.InvalidOperationException: {what}"), errors);

        static Action Fail(string what) => () => throw new InvalidOperationException(what);
    }

    [Fact]
    public void Look_ups_find_derived_types_itself_first_then_depth_first()
    {
        var top = new SceneObject("top");
        var first = new SceneObject("first one", top) { Active = false };
        var below = new SceneObject("below", first);
        var second = new SceneObject("second", top);
        Camera deep = below.Add<Camera>(), late = second.Add<Camera>();
        Light own = top.Add<Light>();
        // The light was added last but lies on the object itself, so it comes first. The camera in
        // the inactive branch counts too.
        Assert.Equal([own, deep, late], top.FindAll<Component>());
        // Leaving out the inactive skips "below", whose parent is off, and reaches the camera of
        // "second".
        Assert.Equal((deep, late), (top.Find<Camera>(), top.Find<Camera>(includeInactive: false)));
        Assert.Same(own, below.FindUp<Light>());
        Assert.Same(first, Host.Scene.Find("first one"));
        // "below" lies under "top", so this would close the tree into a ring.
        Assert.Throws<ArgumentException>(() => top.Parent = below);
    }

    private Hooks Noted(string name, int order = 0) => new()
    {
        Order = order,
        Created = () => steps.Add($"{name} created"),
        Start = () => steps.Add($"{name} starts"),
        Frame = () => steps.Add(name),
        Switched = on => steps.Add($"{name} {(on ? "on" : "off")}"),
        Gone = () => steps.Add($"{name} gone"),
    };

    /// <summary>Since the last call.</summary>
    private string[] Steps()
    {
        // The array must be made before the list is cleared, or the result would be empty.
        string[] taken = [.. steps];
        steps.Clear();
        return taken;
    }
}
