using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives something a size that follows the screen, and tells what size that is.</summary>
public class SizedObject : Component
{
    private Vector2 m_size;
    private Vector2 m_customModifiers;
    private bool m_squaredSprite;

    /// <summary>The base size; for a plain picture, a factor on the size that it was drawn in.</summary>
    public Vector2 _size { get => m_size; set => Set(ref m_size, value); }

    /// <summary>Share of the extra screen width and height that is added to the size.</summary>
    public Vector2 _customModifiers { get => m_customModifiers; set => Set(ref m_customModifiers, value); }

    /// <summary>The height follows the width.</summary>
    public bool _squaredSprite { get => m_squaredSprite; set => Set(ref m_squaredSprite, value); }

    /// <summary>What is sized: a sliced or tiled picture, a plain one, or an area; a text is only measured.</summary>
    public Picture? _sprite;
    public HitArea? _boxCollider;
    public Label? _textMesh;

    /// <summary>The point of the size that the node's place means.</summary>
    public Vector2 _anchor = new(0.5f, 0.5f);

    /// <summary>The size is out of date, and is computed anew with the next frame.</summary>
    public bool _isDirty { get; set; } = true;

    /// <summary>The size as last computed.</summary>
    public Vector2 _dimensions { get; private set; }

    /// <summary>The rectangle in the world, as last computed.</summary>
    public Rect GetRect()
    {
        var place = Node.Position;
        return new Rect(place.X - _anchor.X * _dimensions.X, place.Y - _anchor.Y * _dimensions.Y,
            _dimensions.X, _dimensions.Y);
    }

    protected override void OnCreated()
    {
        FlexibleUICamera._onCameraUpdate += UpdateValues;
        UpdateValues();
    }

    protected override void OnUpdate()
    {
        if (_isDirty)
            UpdateValues();
    }

    protected override void OnDestroyed() => FlexibleUICamera._onCameraUpdate -= UpdateValues;

    /// <summary>Sizes the thing now.</summary>
    public void UpdateValues()
    {
        if (FlexibleUICamera._camera is not { } camera)
            return;
        _isDirty = false;
        if (_textMesh.Exists())
        {
            _anchor = new Vector2(0.5f);
            m_size = _textMesh.TextSize;
        }
        var extra = FlexibleUICamera.Extra(camera);
        if (m_squaredSprite)
        {
            m_size = new Vector2(m_size.X);
            m_customModifiers = new Vector2(m_customModifiers.X);
            extra = new Vector2(extra.X);
        }
        var added = m_customModifiers * extra;
        _dimensions = _sprite is { Mode: PictureMode.Plain } plain ? Scale(plain, added) : Resize(m_size + added);
    }

    private Vector2 Resize(Vector2 target)
    {
        var hasArea = target.X != 0 && target.Y != 0;
        if (_sprite.Exists())
        {
            _anchor = _sprite.Node.Box?.Pivot ?? new Vector2(0.5f);
            if (hasArea && _sprite.Node.Box is { } box)
                box.Size = target;
            else if (hasArea)
                _sprite.Size = target;
        }
        else if (_boxCollider.Exists())
        {
            _anchor = new Vector2(0.5f);
            if (hasArea)
                _boxCollider.Size = target;
        }
        return target;
    }

    private Vector2 Scale(Picture picture, Vector2 added)
    {
        _anchor = new Vector2(0.5f);
        // With neither a factor nor extra room on an axis there is no area to fill, and the picture keeps its scale.
        if (HasNoArea(m_size + added) && HasNoArea(added))
            return m_size + added;
        // Measured without its scale, which is the result of the last time.
        var drawn = picture.LocalBounds.Size;
        if (m_squaredSprite)
            added.Y *= drawn.Y / drawn.X;
        var target = m_size * drawn + added;
        var scale = target / drawn;
        if (float.IsFinite(scale.X) && float.IsFinite(scale.Y))
            picture.Node.LocalScale = new Vector3(scale, picture.Node.LocalScale.Z);
        return Vector2.Abs(target);
    }

    private static bool HasNoArea(Vector2 size) => size.X * size.Y == 0;

    private void Set<T>(ref T field, T value)
    {
        field = value;
        _isDirty = true;
    }
}
