using System.Numerics;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Animation;

/// <summary>Where the states of a player together put one node: the average by their weights.</summary>
internal sealed class NodePose(Transform node)
{
    private Vector3 position;
    private Quaternion rotation;
    private Vector3 scale;
    private float positionWeight;
    private float rotationWeight;
    private float scaleWeight;

    public Transform Node => node;

    public void Mix(NodeTrack track, float time, float weight)
    {
        if (track.Position != null)
            position = Vector3.Lerp(position, track.Position.PointAt(time), Share(ref positionWeight, weight));
        if (track.Rotation != null)
        {
            Quaternion next = track.Rotation.RotationAt(time);
            float share = Share(ref rotationWeight, weight);
            rotation = share == 1 ? next : Quaternion.Slerp(rotation, next, share);
        }
        if (track.Scale != null)
            scale = Vector3.Lerp(scale, track.Scale.PointAt(time), Share(ref scaleWeight, weight));
    }

    /// <summary>Moves the node, if any state had a say, and starts afresh.</summary>
    public void Write()
    {
        if (positionWeight + rotationWeight + scaleWeight == 0) return;
        node.SetLocal(
            positionWeight > 0 ? position : node.LocalPosition,
            rotationWeight > 0 ? rotation : node.LocalRotation,
            scaleWeight > 0 ? scale : node.LocalScale);
        positionWeight = rotationWeight = scaleWeight = 0;
    }

    private static float Share(ref float total, float weight)
    {
        total += weight;
        return weight / total;
    }
}
