/*
 * Connects clips to the nodes they move. Bind looks up a clip's tracks once and makes them
 * current; Pose then computes every joint's next pose and shows it, blended by the time since the
 * change. Joints are kept across clips, one per node, until Release lets go of the nodes.
 */
namespace Quillmarsh.Engine;

public sealed partial class Animator
{
    private readonly List<Joint> _joints = [];
    private readonly Dictionary<AnimationClip, BoundTrack[]> _bound = [];

    private BoundTrack[] _tracks = [];

    /// <summary>Finds the nodes of a clip, the first time it plays.</summary>
    private void Bind(AnimationClip clip)
    {
        if (!_bound.TryGetValue(clip, out var tracks))
        {
            // The result is kept even if nodes were missing, so a node added later is not found
            // for this clip.
            tracks = FindNodes(clip);
            _bound[clip] = tracks;
        }
        _tracks = tracks;
        foreach (var joint in _joints)
            joint.BeginClip();
        foreach (var track in tracks)
            track.Joint.Engage();
    }

    private BoundTrack[] FindNodes(AnimationClip clip)
    {
        var found = new List<BoundTrack>();
        foreach (var track in clip.Tracks)
        {
            try
            {
                found.Add(new BoundTrack(JointOf(NodeOf(track)), track));
            }
            catch (FormatException e)
            {
                // Only the track without a node is dropped; the others still play.
                Log.Error($"{this}: clip \"{Current}\": {e.Message}");
            }
        }
        return [.. found];
    }

    private Node NodeOf(AnimationTrack track)
    {
        if (track.Node == "")
            return Node;
        return Node.Find(track.Node)
            ?? Node.FindDeep(track.Node)
            ?? throw new FormatException($"no node is called \"{track.Node}\"");
    }

    private void Pose(AnimationClip clip)
    {
        // Starting from rest lets joints that the current clip does not move return there.
        foreach (var joint in _joints)
            joint.Next = JointPose.Rest;
        foreach (var track in _tracks)
            track.Apply(Math.Min(ClipTime, clip.Length));
        // At 0.1 of 0.4 seconds the share is 0.25. Without a blend length it is 1 at once, which
        // also avoids dividing by zero.
        var share = _blendLength > 0 ? Math.Min(1, _blendTime / _blendLength) : 1;
        foreach (var joint in _joints)
            joint.Show(share);
    }

    private void Release()
    {
        foreach (var joint in _joints)
            joint.Release();
    }

    private Joint JointOf(Node node)
    {
        foreach (var joint in _joints)
            if (joint.Node == node)
                return joint;
        _joints.Add(new Joint(node));
        return _joints[^1];
    }
}
