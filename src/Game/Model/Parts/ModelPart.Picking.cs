namespace Lockwork.Game.Model;

// Which part a tap means, and whether that part can move now: what blocks it must be off first.
public sealed partial class ModelPart
{
    // A walk over linked parts asks each of them once, however many ways lead to it.
    private static int walk;
    private int lastWalk;

    internal static void Reset() => walk = 0;

    /// <summary>Can this object's part be taken off now, or be put on while the model is put together?</summary>
    public static bool CanDetach(SceneObject? thing)
    {
        if (thing?.Get<ModelPart>() is not { } part || part.IsHeldByDrill) return false;
        walk++;
        if (!part.Scene.Moves.IsDisassemblyDirection()) return part.CanPlayAnimation() && part.AreLinkedPartsFree();
        // What nothing blocks is the piece that carries the others.
        if (part.BlockingParts.Count == 0 || part.StartFrame == 0 && part.EndFrame == 0 || part.IsMoved) return false;
        return !part.IsLeftInFieldStrip && part.BlockingParts.TrueForAll(blocker => blocker.HasLetGo());
    }

    /// <summary>It is off, what it lies under allows it to move, and there is a move.</summary>
    private bool CanPlayAnimation()
    {
        bool held = (Flags & PartFlags.FollowsParent) != 0 && Object.Parent is { } parent && IsObjectMoved(parent);
        return !held && IsMoved && HasFrameRange;
    }

    /// <summary>The object that a tap on this one selects; null for none.</summary>
    public static SceneObject? ResolvePickTarget(SceneObject hit)
    {
        if (hit.FindUp<ModelScene>()?.Activity == SceneActivity.Operate) return hit;
        if (hit.Get<PartHighlight>()?.Part is { } owner) return owner.Object;
        if (hit.Get<ModelPart>() is not { } part)
            return hit.Parent?.Get<ModelPart>() == null ? hit.Parent : ResolvePickTarget(hit.Parent);

        SceneObject target = hit;
        if ((part.Flags & PartFlags.FollowsParent) == 0 || part.IsMoved) target = FindSelectableAncestor(hit) ?? hit;
        if (target != hit && !CanDetach(target)) target = FindFreePiece(hit, target) ?? target;
        // What this activity leaves alone moves with what carries it.
        while (target.Get<ModelPart>() is { IsLeftInFieldStrip: true } piece && piece.GetParentPart() is { } carrier) target = carrier.Object;
        return part.Scene.Moves.AutoNext && part.Scene.Moves.IsDisassemblyDirection() ? ProposeBlocker(target) : target;
    }

    /// <summary>A piece that holds the owner of its own group must come off before it: nobody could choose it if its owner took the tap.</summary>
    private static SceneObject? FindFreePiece(SceneObject hit, SceneObject owner)
    {
        for (SceneObject? thing = hit; thing != null && thing != owner; thing = thing.Parent)
            if (CanDetach(thing)) return thing;
        return null;
    }

    /// <summary>Walks up from a part to the one that a tap on it means; null when there is none.</summary>
    public static SceneObject? FindSelectableAncestor(SceneObject? thing)
    {
        SceneObject? found = null;
        int steps = thing?.Get<ModelPart>()?.Scene.Parts.Length ?? 0;
        // Groups may own each other: no walk is longer than there are parts.
        for (; steps >= 0 && thing?.Get<ModelPart>() is { } part; steps--)
        {
            if ((part.Flags & PartFlags.Attached) != 0)
            {
                found = thing = thing.Parent;
                continue;
            }
            if (!part.PassesTapOn()) break;
            if ((part.Flags & PartFlags.GroupOwner) != 0)
            {
                found = thing;
                if ((part.Flags & PartFlags.FollowsParent) != 0 && !(part.Scene.Moves.IsDisassemblyDirection() && part.IsMoved)) break;
            }
            if ((part.Flags & PartFlags.GroupMember) != 0) thing = FindGroupOwner(thing);
            else if (thing.Parent == null) break;
            else thing = thing.Parent;
        }
        return found;
    }

    /// <summary>Something that can come off now and brings this part nearer to coming free.</summary>
    private SceneObject? FindDetachableBlocker() => FindDetachableBlocker([]);

    private static SceneObject? FindGroupOwner(SceneObject thing)
    {
        if (thing.Get<ModelPart>() is not { } member) return null;
        return Array.Find(member.Scene.Parts, part => (part.Flags & PartFlags.GroupOwner) != 0 && part.GroupParts.Contains(member))?.Object;
    }

    public static bool HasPlayableChild(SceneObject thing) =>
        thing.Children.Any(child => child.Get<ModelPart>()?.CanPlayAnimation() == true);

    /// <summary>Does the other part block this one, or something that does? A part reaches itself.</summary>
    internal bool IsInBlockingTree(ModelPart other)
    {
        walk++;
        return Reaches(other);
    }

    private bool Reaches(ModelPart other)
    {
        if (this == other) return true;
        if (lastWalk == walk) return false;
        lastWalk = walk;
        return BlockingParts.Exists(blocker => blocker.Reaches(other));
    }

    private SceneObject? FindDetachableBlocker(HashSet<ModelPart> asked)
    {
        if ((Flags2 & PartFlags2.Proposable) == 0 || !asked.Add(this)) return null;
        foreach (ModelPart blocker in BlockingParts)
        {
            if (blocker.IsMoved) continue;
            if (CanDetach(blocker.Object)) return blocker.Object;
            if (blocker.FindDetachableBlocker(asked) is { } found) return found;
        }
        return null;
    }

    private static SceneObject ProposeBlocker(SceneObject target)
    {
        if (target.Get<ModelPart>() is not { } part || (part.Flags2 & PartFlags2.Proposable) == 0) return target;
        if (CanDetach(target)) return target;
        SceneObject? blocker = part.FindDetachableBlocker();
        AppLog.LogInfo($"{target.Name} is blocked; first comes {blocker?.Name ?? "nothing"}");
        return blocker ?? target;
    }

    /// <summary>A blocker is out of the way when it is off and so is all that blocks it, or when it never moves.</summary>
    private bool HasLetGo()
    {
        // Asked before in this walk: a no would have ended it.
        if (lastWalk == walk) return true;
        lastWalk = walk;
        if (IsHeldByDrill) return false;
        return BlockingParts.Count == 0 || IsMoved && !IsLeftInFieldStrip && BlockingParts.TrueForAll(blocker => blocker.HasLetGo());
    }

    /// <summary>Everything that came off after this part is on again.</summary>
    private bool AreLinkedPartsFree()
    {
        if (lastWalk == walk) return true;
        lastWalk = walk;
        if (Scene.Moves.DetachCheckLevel <= 1 && Scene.Moves.IsPartMoving(Object)) return false;
        return BlockedParts.TrueForAll(blocked => !blocked.IsMoved && blocked.AreLinkedPartsFree());
    }

    private bool IsHeldByDrill => Scene.Moves.DetachCheckLevel <= 0 && Scene.IsSpeedDrill() && Scene.Moves.IsPartMoving(Object);

    private bool PassesTapOn()
    {
        bool follows = (Flags & PartFlags.FollowsParent) != 0;
        return Scene.Moves.IsDisassemblyDirection()
            ? !IsMoved || follows || (Flags & PartFlags.GroupMember) != 0
            : follows && IsMoved || !HasPlayableChild(Object);
    }
}
