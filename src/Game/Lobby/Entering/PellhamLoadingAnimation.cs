using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A panel with the card, a few words on the machine and a bar that has learnt how long loading takes. Its halves part
/// like doors.
/// </summary>
public sealed class PellhamLoadingAnimation : ThemeSelectorAnimation
{
    private const float RESTING_SHARE = 0.8f, FINISH_TIME = 0.5f, PAUSE = 0.25f, PART_TIME = 0.75f;

    public ProgressBarControlBase? _leftProgressBar;
    public ProgressBarControlBase? _rightProgressBar;

    /// <summary>Lies across both halves, and fades before they part.</summary>
    public Group? _bars;

    /// <summary>Names the machine where its card brings no title.</summary>
    public Label? _titleText;
    public Picture? _titleImage, _iconImage, _iconImage2, _bg, _colorBorder;
    public Picture[] _corners = [], _bgsideFade = [];
    public TextBoxProxy? _descriptionText, _descriptionText2;
    public Node _cardTargetPosition = null!;
    public Node? _leftSide, _rightSide;

    public override void PlayAnimation(Node newCard, SlotMachineLobbyConfig config)
    {
        // One bar runs from 0 to 1. Two share the way, and each runs through its half of a hundred.
        _leftProgressBar?.SetValueRange(0, _rightProgressBar == null ? 1 : 50);
        _rightProgressBar?.SetValueRange(0, 50);
        var extra = newCard.GetBelow<ThemeSelectorCardExtraData>();
        var card = CopyOf(newCard, _cardTargetPosition);
        // The panel has no room for a tall card, and plain settings ask for the square one.
        card.Get<ThemeSelectorCardViewSwitcher>()?.InitFromSettings(new LobbyCardSettings());
        card.LocalScale = extra == null || GameSettings.instance._isBrisbow ? Vector3.One : extra._customScale;
        card.Position = newCard.Position;
        card.MoveLocalTo(Vector3.Zero, 0.3f).Ease(Ease.OutCubic);
        Fill(extra, config);
        Node.Require<Group>().FadeTo(1, 0.2f);
        StartRoutine(ShowLoading(config._id, config._dlSlot));
    }

    private void Fill(ThemeSelectorCardExtraData? extra, SlotMachineLobbyConfig config)
    {
        _descriptionText?.text = extra?._description ?? "";
        _descriptionText2?.text = extra?._description2 ?? "";
        _titleText?.Text = config._name.ToUpperInvariant();
        Apply(_titleImage, extra?._title, extra?._titleRotatedInAtlas == true);
        _titleText?.Enabled = _titleImage?.Enabled != true;
        Apply(_iconImage, extra?._icon, extra?._iconRotatedInAtlas == true);
        Apply(_iconImage2, extra?._icon2, extra?._icon2RotatedInAtlas == true);
        // A row without words goes, well and all.
        foreach (var words in (TextBoxProxy?[])[_descriptionText, _descriptionText2])
            words?.Node.Parent?.Active = words.text.IsNotEmpty();
        if (extra == null)
            return;
        Apply(_bg, extra._bg, rotated: false);
        Array.ForEach(_corners, corner => Apply(corner, extra._bgCorner, rotated: false));
        Array.ForEach(_bgsideFade, side => Apply(side, extra._bgFade, rotated: false));
        _colorBorder?.Color = extra._borderColor;
    }

    private static void Apply(Picture? image, string? name, bool rotated)
    {
        if (image == null)
            return;
        image.Sprite = name.IsNotEmpty() ? Assets.TryLoad<Sprite>(name) : null;
        image.Enabled = image.Sprite != null;
        if (!rotated || image.Node.Box is not { } box)
            return;
        image.Node.LocalAngle = -90;
        box.Size = new Vector2(box.Height, box.Width);
    }

    private IEnumerator ShowLoading(string themeId, bool downloaded)
    {
        var log = DataPersister.instance._log!;
        var lastTime = downloaded ? log.lltsmab : log.lltsmr;
        var firstGuess = downloaded ? 4 : 2;
        var expected = lastTime > 0 ? lastTime : firstGuess;
        var counted = 0f;
        var share = 0f;
        while (!IsMachineThere)
        {
            share = Math.Min(RESTING_SHARE, counted / expected);
            ShowProgress(share);
            yield return null;
            // Never more, so that one slow start does not slow the bar of the next.
            counted = Math.Min(expected, counted + Time.Delta);
        }
        if (downloaded)
            log.lltsmab = counted;
        else
            log.lltsmr = counted;
        // Not before: an entry that fails leads back to the lobby as it was.
        UILobby.instance.OrNull()?.ClearTiles(themeId);
        yield return Tweens.Number(this, share, 1, FINISH_TIME, ShowProgress).Ease(Ease.Linear);
        _bars?.FadeTo(0, PAUSE);
        yield return Wait.Seconds(PAUSE);

        UILobby.instance.OrNull()?.Node.Require<Group>().Alpha = 0;
        var way = Brain._screenWidth / 2 + 50;
        _leftSide?.MoveLocalXTo(_leftSide.LocalPosition.X - way, PART_TIME).Ease(Ease.InCubic);
        _rightSide?.MoveLocalXTo(_rightSide.LocalPosition.X + way, PART_TIME).Ease(Ease.InCubic);
        yield return Wait.Seconds(PART_TIME);
        UnloadLobby();
    }

    // The doors open on the machine, so the lobby behind them was faded out.
    protected override void OnDestroyed() => UILobby.instance.OrNull()?.Node.Get<Group>()?.Alpha = 1;

    private void ShowProgress(float share)
    {
        _leftProgressBar?.SetValue(_rightProgressBar == null ? share : Math.Min(50, 100 * share), immediate: false);
        _rightProgressBar?.SetValue(Math.Max(0, 100 * share - 50), immediate: false);
    }
}
