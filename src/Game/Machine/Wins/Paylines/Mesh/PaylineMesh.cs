/*
 * Keeps one mesh for the drawn line and changes its corners from win to win. CreatePayline works
 * out a win's corners once and stores them by the payline's string; ShowInARowMatchPayline looks
 * them up there, so it relies on that call having come first. It then either rebuilds the mesh at
 * once or leaves the bend to OnUpdate, which moves the corners frame by frame until they reach
 * their target.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Draws one win at a time as a ribbon that bends into the next one's shape, with a runner along it.</summary>
public sealed class PaylineMesh : PaylineController
{
    // Taken from the sprite's middle, since its ends blend with their neighbours on the atlas.
    private static readonly Vector2 UPPER_EDGE = new(0.5f, 0);
    private static readonly Vector2 LOWER_EDGE = new(0.5f, 1);

    public MeshView _mesh = null!;
    public PaylineParticleManager? _runners;

    /// <summary>
    /// Corners in the mesh node's own space, so a stored ribbon still fits after the node has
    /// followed the reels.
    /// </summary>
    private readonly Dictionary<string, Vector3[]> _verts = [];
    private Vector3[] _lastVerts = [];
    private Vector3[] _targetVerts = [];
    private float _runTime;
    private bool _animatingVertChange;

    /// <summary>The ribbon's colour.</summary>
    public Color color => _mesh.Points.Count > 0 ? _mesh.Points[0].Color : Color.White;

    /// <summary>Forgets all ribbons, since rows lie elsewhere on another machine.</summary>
    public override void SetupSymbolHighlightSprites() => _verts.Clear();

    protected override void OnCreated()
    {
        base.OnCreated();
        TakeOver();
    }

    protected override void OnUpdate()
    {
        if (!_animatingVertChange)
            return;
        _runTime += Time.Delta;
        // Capped at 1, so the last step lands on the target and then ends the bend.
        var share = Math.Min(1, _runTime / GetPaylineChangeAnimationTime());
        var points = CollectionsMarshal.AsSpan(_mesh.Points);
        for (var i = 0; i < points.Length; i++)
            points[i].Position = Vector3.Lerp(_lastVerts[i], _targetVerts[i], share);
        _mesh.Changed();
        _animatingVertChange = share < 1;
    }

    protected override void OnLateUpdate() => FollowReels();

    protected override void CreatePayline(PaylineSymbolPositions payline)
    {
        // The node has to be in place first, since ToLocal measures the points from it.
        FollowReels();
        if (_verts.ContainsKey(payline._string))
            return;
        var points = Array.ConvertAll(payline._positions, _mesh.Node.ToLocal);
        _verts[payline._string] = PaylineMeshData.Ribbon(points, _PAYLINE_WIDTH);
    }

    protected override void ShowInARowMatchPayline(PaylineSymbolPositions payline, bool firstLoop, int index)
    {
        _targetVerts = _verts[payline._string];
        // Corners are paired by index, so a bend needs equal counts: 5 points make 4 * 4 = 16
        // corners. A line of another length is set afresh, and so is the first one after a scatter
        // win, which clears _isPaylineShown.
        _animatingVertChange = _isPaylineShown && _targetVerts.Length == _mesh.Points.Count;
        if (_animatingVertChange)
        {
            _runTime = 0;
            // Starts from where the corners are now, so a bend cut off halfway goes on without a
            // jump.
            _lastVerts = [.. _mesh.Points.Select(point => point.Position)];
        }
        else
            SetRibbon(payline._positions.Length);
        _mesh.Enabled = true;
        _runners?.Run(payline, _targetColor);
        if (_3dReels)
            StartRoutine(BlinkDrums(payline));
    }

    protected override void ShowScatterMatchPayline(PaylineSymbolPositions payline)
    {
        if (_3dReels)
            StartRoutine(BlinkDrums(payline));
    }

    protected override void ShowPayline() => _mesh.Enabled = _isPaylineShown;

    protected override void HidePayline()
    {
        _mesh.Enabled = false;
        _animatingVertChange = false;
    }

    // Some machines move their reels aside, even under a win that is shown.
    private void FollowReels()
    {
        var reels = SlotMachine.instance.OrNull()?._reelsHolder;
        if (reels != null)
            _mesh.Node.Position = reels.Position with { Z = _mesh.Node.Position.Z };
    }

    private void SetRibbon(int points)
    {
        // Here points counts the line's points, not its corners: 5 of them need 16 corners and 4 *
        // 6 = 24 triangle indices, so both lists are refilled together.
        _mesh.Points.Clear();
        for (var i = 0; i < _targetVerts.Length; i++)
        {
            var edge = PaylineMeshData.IsUpper(i) ? UPPER_EDGE : LOWER_EDGE;
            _mesh.Points.Add(new MeshPoint(_targetVerts[i], edge, _targetColor));
        }
        _mesh.Triangles.Clear();
        _mesh.Triangles.AddRange(PaylineMeshData.Triangles(points));
        _mesh.Changed();
    }
}
