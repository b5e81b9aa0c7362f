/*
 * Keeps a ticked state and puts the matching sprite on a picture, a button or both;
 * ChangedCollection loads the sprites by name, at start and on request, and ends in Show, as the
 * Checked setter does.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows one of two sprites, ticked or not.</summary>
public class CheckBox : Component
{
    public string _onStateName = "";
    public string _offStateName = "";
    public Picture? _sprite;
    public SpriteButton? _button;

    private bool _checked;
    private Sprite? _on;
    private Sprite? _off;

    public bool Checked
    {
        get => _checked;
        set
        {
            _checked = value;
            Show();
        }
    }

    protected override void OnStart() => ChangedCollection(_onStateName, _offStateName);

    /// <summary>Takes other sprites for the two states.</summary>
    public void ChangedCollection(string onStateName, string offStateName)
    {
        _onStateName = onStateName;
        _offStateName = offStateName;
        _on = Assets.Load<Sprite>(onStateName);
        _off = Assets.Load<Sprite>(offStateName);
        Show();
    }

    private void Show()
    {
        // Before the sprites are loaded a change of Checked is only stored; ChangedCollection
        // shows it later.
        if (_on == null)
            return;
        var shown = _checked ? _on : _off;
        if (_sprite.Exists())
            _sprite.Sprite = shown;
        if (_button.Exists())
        {
            // Both looks get the same sprite, so a press alone does not change the picture.
            _button.NormalSprite = shown;
            _button.PressedSprite = shown;
        }
    }
}
