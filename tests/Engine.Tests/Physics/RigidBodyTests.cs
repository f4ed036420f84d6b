/*
 * Checks how bodies fall, collide, take pushes and react to being switched on and off. Box makes
 * an object with a collider, tests add a RigidBody where it should move, and Feeler collects the
 * contacts an object is told of. Time passes just through host.Step, so results depend on the step
 * lengths given and not on the speed of the machine.
 */
using System.Numerics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Physics;

public class RigidBodyTests
{
    private sealed class Feeler : Component
    {
        /// <summary>
        /// Grows with each call, so a test can tell one landing from a contact reported again and
        /// again.
        /// </summary>
        public List<Contact> Contacts { get; } = [];

        protected internal override void OnContact(Contact contact) => Contacts.Add(contact);
    }

    [Fact]
    public void A_body_falls_lands_and_tells_both_sides()
    {
        using Host host = TestHost.WithoutWindow();
        SceneObject floor = Box("floor", new(0, -0.5f, 0), new(20, 1, 20)), box = Box("box", new(0, 2, 0), Vector3.One);
        var below = floor.Add<Feeler>();
        var above = box.Add<Feeler>();
        box.Add<RigidBody>();
        // One and a half seconds. The floor's top is at 0, so a box one unit high comes to rest
        // with its centre at 0.5.
        for (int i = 0; i < 90; i++) host.Step(1 / 60f);
        Assert.InRange(box.Transform.Position.Y, 0.45f, 0.55f);
        // A single contact, though the box goes on lying there: touching is told when it begins.
        Contact landed = Assert.Single(above.Contacts);
        Assert.Same(floor, landed.Other);
        Assert.True(landed.Normal.Y > 0.9f);
        Assert.InRange(landed.Point.Y, -0.1f, 0.1f);
        // Each side gets the normal that points towards itself, up for the box and down for the
        // floor. The floor is told although it has no body.
        Assert.True(Assert.Single(below.Contacts).Normal.Y < -0.9f);
    }

    /// <summary>A push of 10,000 for one step gives 50 kg a speed of 4 m/s. What stands still by itself isn't moved by it.</summary>
    [Fact]
    public void Pushes_count_by_the_mass()
    {
        using Host host = TestHost.WithoutWindow();
        var heavy = Box("heavy", default, Vector3.One).Add(new RigidBody { Mass = 50 });
        var fixedOne = Box("fixed", new(5, 0, 0), Vector3.One).Add(new RigidBody { IsKinematic = true });
        host.Step(0.02f);
        heavy.Push(new(10_000, 0, 0), heavy.Transform.Position);
        fixedOne.Push(new(10_000, 0, 0), fixedOne.Transform.Position);
        // 10,000 x 0.02 s / 50 kg = 4. The speed is there right after the push, before another
        // step.
        Assert.Equal(4, heavy.Velocity.X, 0.01f);
        host.Step(0.02f);
        Assert.Equal(5, fixedOne.Transform.Position.X);

        // The blast is below the body and so throws it upwards.
        heavy.Explode(50_000, new(0, -1, 0), 10);
        Assert.True(heavy.Velocity.Y > 5);
        // A reach of 3 around 2.5 covers x from -0.5 to 5.5 and touches both boxes. The next one
        // begins at 5, inside the fixed box and far from the heavy one.
        Assert.Equal(2, Host.Physics.Within(new(2.5f, 0, 0), 3).Count);
        Assert.Single(Host.Physics.Within(new(7, 0, 0), 2));
    }

    [Fact]
    public void What_is_switched_off_is_in_nobodys_way()
    {
        using Host host = TestHost.WithoutWindow();
        SceneObject floor = Box("floor", new(0, -0.5f, 0), new(20, 1, 20)), lid = Box("lid", new(0, 1, 0), new(20, 0.2f, 20));
        lid.Add(new RigidBody { IsKinematic = true });
        SceneObject box = Box("box", new(0, 2, 0), Vector3.One);
        box.Add<RigidBody>();
        for (int i = 0; i < 60; i++) host.Step(1 / 60f);
        // The lid's top is at 1.1, so the box lies at 1.6. The lid has a body and the floor has
        // none, and switching off has to work for both.
        Assert.InRange(box.Transform.Position.Y, 1.5f, 1.7f);
        lid.Active = false;
        for (int i = 0; i < 60; i++) host.Step(1 / 60f);
        // A box at rest has to start falling again once its support is gone.
        Assert.InRange(box.Transform.Position.Y, 0.4f, 0.6f);
        floor.Active = false;
        for (int i = 0; i < 60; i++) host.Step(1 / 60f);
        Assert.True(box.Transform.Position.Y < -2);

        // It waits where it was, and doesn't go on with its old speed.
        box.Active = false;
        float left = box.Transform.Position.Y;
        for (int i = 0; i < 30; i++) host.Step(1 / 60f);
        Assert.Equal(left, box.Transform.Position.Y);
        box.Active = true;
        host.Step(0.02f);
        // The box fell more than 2 units in the last second, so its old speed would carry it at
        // least 0.04 in this step. From rest it stays within 0.02.
        Assert.InRange(box.Transform.Position.Y, left - 0.02f, left);
    }

    [Fact]
    public void A_body_that_was_held_flies_off_with_its_own_mass()
    {
        using Host host = TestHost.WithoutWindow();
        var barrel = Box("barrel", default, Vector3.One).Add(new RigidBody { Mass = 50, IsKinematic = true });
        Box("other", new(9, 0, 0), Vector3.One).Add<RigidBody>();
        host.Step(0.02f);
        barrel.IsKinematic = false;
        // Pushed before any step, so the mass of 50 has to count from the moment the body is let
        // go: again 10,000 x 0.02 / 50 = 4.
        barrel.Push(new(10_000, 0, 0), barrel.Transform.Position);
        Assert.Equal(4, barrel.Velocity.X, 0.01f);
    }

    /// <summary>As fast as a rocket: ten units from one step to the next, and a thin wall between.</summary>
    [Fact]
    public void Fast_bodies_meet_what_lies_in_their_way()
    {
        using Host host = TestHost.WithoutWindow();
        Box("wall", new(0, 0, 25), new(20, 20, 0.2f));
        SceneObject rocket = Box("rocket", default, new(0.2f, 0.2f, 0.6f)), ghost = Box("ghost", new(3, 0, 0), new(0.2f, 0.2f, 0.6f));
        var feeler = rocket.Add<Feeler>();
        // 500 x 0.02 s is 10 units a step. From 20 the next stop would be 30, past a wall at 25
        // that is 0.2 thick.
        rocket.Add(new RigidBody { IsFast = true, Velocity = new(0, 0, 500) });
        var passing = ghost.Add(new RigidBody { IsFast = true, Velocity = new(0, 0, 500) });
        passing.Ignore(Host.Scene.Find("wall")!);
        for (int i = 0; i < 10; i++) host.Step(0.02f);
        Assert.Equal("wall", feeler.Contacts[0].Other.Name);
        Assert.True(rocket.Transform.Position.Z < 26);
        // The ghost ignores the wall, so its speed isn't what stopped the rocket. Ten free steps
        // take it to about 100.
        Assert.True(ghost.Transform.Position.Z > 50);
    }

    private static SceneObject Box(string name, Vector3 at, Vector3 size)
    {
        var box = new SceneObject(name);
        box.Transform.Position = at;
        // The size goes to the collider and the object's scale stays as it is.
        box.Add<BoxCollider>().Size = size;
        return box;
    }
}
