/*
 * Puts a card on its tile and takes it off again. SetTileArt spawns card and border from a loaded
 * template, adds jackpot and rotator for a machine, and fades the whole in; RemoveCard destroys
 * the parts and brings the placeholder back. Whether _lobbyCard is null tells the two states
 * apart. Both also keep _lobby._tilesLoaded in step, so each RemoveCard must follow a SetTileArt
 * of its own.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class UITileNew
{
    private const float CARD_FADE = 0.15f;

    /// <summary>Shown while there is no card.</summary>
    public Node _placeholderCard = null!;

    /// <summary>Shown only with a card.</summary>
    public Node? _tournamentNode;

    private Node? _border;
    /// <summary>
    /// Kept apart from the rotator because ToggleAnimationAllowed may come before there is a card;
    /// AddRotator then applies it.
    /// </summary>
    private bool _canAnimate;
    /// <summary>
    /// Turns true at the first OnTournaments, card or no card; a card set up after that passes
    /// false for showCounterOverride.
    /// </summary>
    private bool _doneProgressiveSetup;

    public ThemeSelectorCard? _lobbyCard { get; private set; }

    public ThemeSelectorCardRotator? _rotator { get; private set; }

    /// <summary>A tag such as NEW or SOON stands at the card's upper edge.</summary>
    public bool HasSecondaryTag => _secondaryTagGO != null || Tag.Type == ThemeSelectorTags.TagType.ComingSoon;

    /// <summary>No card is shown.</summary>
    public bool IsCleared => _lobbyCard == null;

    /// <summary>Lets the card take its turns at moving, or stills it.</summary>
    public void ToggleAnimationAllowed(bool state)
    {
        _canAnimate = state;
        _rotator?.ToggleRotation(state);
    }

    private void SetTileArt(Template template)
    {
        var card = template.Spawn(_animationRoot).Get<ThemeSelectorCard>()!;
        _lobbyCard = card;
        card.Node.SiblingIndex = 0;
        var border = GameSettings.instance._isMoonbrook ? Assets.TryLoad<Template>("mb-generic-border") : card._border;
        _border = border?.Spawn(_animationRoot);
        // The border takes index 0 after the card did, which pushes the card to 1, so the border
        // precedes it among the siblings.
        _border?.SiblingIndex = 0;
        if (!_isPromo)
        {
            var settings = GameSettings.instance.GetLobbyCardSettings(ThemeId);
            card.Get<ThemeSelectorCardViewSwitcher>()?.InitFromSettings(settings);
            ShowJackpot();
            AddRotator(card);
            _lobby._tilesLoaded++;
        }
        _addToQueue = false;
        _placeholderCard.Active = false;
        _tournamentNode.OrNull()?.Active = true;
        Refresh(rereadSettings: true);
        if (!_isVisible)
            SetVisibleStatus(!IsTileOffScreen());
        var fade = _animationRoot.Require<Group>();
        fade.Alpha = 0;
        fade.FadeTo(1, CARD_FADE);
        // EnterWhenShown leaves this flag set when it is asked before there is a card. Now that
        // _lobbyCard is set, calling it again clears the flag and clicks the tile.
        if (_enterAfterArtLoad)
            EnterWhenShown();
    }

    private void RemoveCard()
    {
        _rotator?.ToggleRotation(false);
        HideStatus();
        foreach (var part in (Node?[])[_lobbyCard?.Node, _border, _themeTagGO, _secondaryTagGO, _masteryStars])
            part.DestroyNow();
        // IsCleared and HasSecondaryTag read these fields, so they must turn null together with
        // the nodes they held.
        _lobbyCard = null;
        _rotator = null;
        _border = null;
        _themeTagGO = null;
        _secondaryTagGO = null;
        _masteryStars = null;
        _tournamentNode.OrNull()?.Active = false;
        _placeholderCard.OrNull()?.Active = true;
        if (!_isPromo)
            _lobby._tilesLoaded--;
        if (Node.ActiveInTree)
            UiManager.instance.OrNull()?.UnloadAssets(delay: 0, ignoreTimer: false);
    }

    /// <summary>
    /// Leaves _rotator null when cards take no turns or this one has no animation root, hence the
    /// null checks wherever it is used.
    /// </summary>
    private void AddRotator(ThemeSelectorCard card)
    {
        if (GameSettings.instance._isMoonbrook || !_lobby._config.CardsTakeTurns || card._animationRoot == null)
            return;
        _rotator = card._animationRoot.Add<ThemeSelectorCardRotator>();
        _rotator._index = _lobby.AnimationGroupOf(_order);
        _rotator.tile = this;
        _rotator.FillArrays(card.Node);
        _rotator.SetState(animated: false);
        _rotator.ToggleRotation(_canAnimate);
    }

    // Until the server has named its tournaments, the jackpot of the last run stands in.
    private void ShowJackpot()
    {
        var hasJackpot = !_theme!._forceNoJackpot;
        var tournament = hasJackpot ? ProgressiveTournament : null;
        _lobbyCard!.SetProgressive(this, tournament, showCounterOverride: hasJackpot && !_doneProgressiveSetup,
            cb: null, keyOverride: "", amountOverride: -1);
        // The remembered jackpot is tried only when one is allowed and no tournament was found;
        // otherwise the call above stands.
        if (!hasJackpot || tournament != null)
            return;
        var log = DataPersister.Existing?._log;
        // A remembered key without a stored amount passes -1, just as the calls without an
        // override do.
        if (log != null && log.jackpotThemeToKey.TryGetValue(ThemeId, out var key))
            _lobbyCard.SetProgressive(this, pt: null, showCounterOverride: false,
                cb: null, keyOverride: key, amountOverride: log.jackpotAmounts.GetValueOrDefault(ThemeId, -1));
    }

    private Tournament? ProgressiveTournament =>
        TournamentDataManager.instance.OrNull()?.TryGetProgressiveTournament(ThemeId);

    // A player who rises to another league gets another jackpot, and the counter of the old one goes.
    private void OnTournaments(Tournament[] tournaments)
    {
        _doneProgressiveSetup = true;
        // A null _theme gives null here, which is not equal to false, so a tile without a machine
        // is skipped like one whose jackpot is turned off.
        if (_theme?._forceNoJackpot == false)
            _lobbyCard?.SetProgressive(this, ProgressiveTournament, showCounterOverride: false,
                cb: null, keyOverride: "", amountOverride: -1);
    }
}
