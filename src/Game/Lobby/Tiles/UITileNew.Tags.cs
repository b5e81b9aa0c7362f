/*
 * Works out whether the tile's machine is locked and lays the tag, secondary tag and mastery stars
 * on its card. Refresh drives it all: the lock status comes first, because the card, the stars and
 * the tag read _isLocked. Without a card only that status changes, so Refresh has to run again
 * once the card is there. The laid nodes are destroyed and spawned anew each time, so changes made
 * to them from elsewhere last only until the next Refresh.
 */
using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

// Whether the machine is locked, and what lies on its card.
public partial class UITileNew
{
    private Node? _themeTagGO;
    private Node? _secondaryTagGO;
    private Node? _masteryStars;

    /// <summary>
    /// Counts as locked until the first Refresh has looked.
    /// </summary>
    public bool _isLocked { get; private set; } = true;

    /// <summary>What the card says about its lock.</summary>
    public TileTag Tag { get; private set; }

    /// <summary>
    /// Without a key manager the player has 0 keys.
    /// </summary>
    private static int Keys => Brain.instance.OrNull()?._keyManager?._keys ?? 0;

    private int KeyCost => Brain.instance.OrNull()?._keyManager?.NextMachineUnlockKeyCost(ThemeId) ?? 0;

    /// <summary>Shows anew whether the machine is locked; its conditions are read again only on request.</summary>
    public void Refresh(bool rereadSettings)
    {
        if (rereadSettings && _theme != null)
            _settings = GameSettings.instance.GetThemeSettings(_theme._id);
        ResetLockedStatus();
        if (_theme == null || _lobbyCard == null)
            return;
        _lobbyCard.ShowLocked(_isLocked);
        SetMasteryStars();
        ResetTag(_theme);
    }

    /// <summary>
    /// A tile without a theme is never locked; a machine marked ComingSoon is, even if the player
    /// owns it.
    /// </summary>
    private void ResetLockedStatus() =>
        _isLocked = _theme != null && (_theme._TagType == TagType.ComingSoon || !IsUnlocked(_theme._id));

    /// <summary>The player owns the machine, or an offer or the VIP rank opens it.</summary>
    public static bool IsUnlocked(string themeId) =>
        DataPersister.Existing?._data?.IsMachineUnlocked(themeId) == true
        || PromoManager.IsThemeUnlocked(themeId)
        || Brain.instance.OrNull()?._vipManagerModel?._allThemesUnlocked == true;

    private void ResetTag(SlotMachineLobbyConfig theme)
    {
        // Level -1 stands in while no player data is loaded; an open machine gets the default tag.
        Tag = _isLocked
            ? TileTag.OfLocked(theme, _settings, DataPersister.Existing?._data?.xpLevel ?? -1, Keys, KeyCost)
            : default;
        // The drop is subtracted from the tag's height. With a lock lift of 20, a level tag on a
        // tall card sits 268 - 20 = 248 lower, one on a normal card 20 higher, and a ComingSoon
        // tag stays put.
        var drop = Tag.Type == TagType.UnlockLevel && IsTall ? TALL_CARD_DROP : 0;
        if (Tag.Type != TagType.ComingSoon)
            drop -= _lobbyCard!._lockLift;
        // Both would lie in the same corner.
        SetSecondaryTag(Tag.Type == TagType.ComingSoon ? TagType.None : theme._SecondaryTagType);
        SetTag(ref _themeTagGO, Tag, _lobby._config._tagPos - new Vector2(0, drop));
    }

    private void SetSecondaryTag(TagType tag)
    {
        SetTag(ref _secondaryTagGO, new(tag), _lobby._config._secondaryTagPos);
        // A tag respawned during a download must stay hidden until HideStatus shows it.
        _secondaryTagGO?.Active = _downloadAnimation == null;
    }

    private void SetTag(ref Node? shown, TileTag tag, Vector2 place)
    {
        // The old node goes first, so a tag type without art leaves the card bare and the field
        // null.
        shown.DestroyNow();
        shown = null;
        var art = ThemeTagsArtProvider.instance.OrNull()?.GetTag(tag.Type);
        if (art?._tagPrefab == null)
            return;
        shown = LayOnCard(art._tagPrefab, place);
        // The art's text wins over the tag's own: "Level %LEVEL_COST%" with value 25 gives "Level
        // 25". If both are empty, the template's text stays.
        var text = art._text.IsNotEmpty() ? art._text.Replace("%LEVEL_COST%", $"{tag.Value}") : tag.Text;
        if (text.IsNotEmpty())
            shown.GetBelow<TextBoxProxy>(includeHidden: true)?.text = text;
    }

    private void SetMasteryStars()
    {
        _masteryStars.DestroyNow();
        _masteryStars = null;
        var provider = ThemeTagsArtProvider.instance.OrNull();
        // Locked machines show stars only if the provider asks for it.
        if (provider == null || _isLocked && !provider._alwaysShowMasterStars)
            return;
        if (provider._masterStarsPrefab == null)
        {
            Logger.LogError("Mastery stars prefab is null");
            return;
        }
        _masteryStars = LayOnCard(provider._masterStarsPrefab,
            _lobby._config._masteryStarsPos - new Vector2(0, IsTall ? TALL_CARD_DROP : 0));
        if (_masteryStars.Get<MasteryStarsView>() is { } view)
            view.SetUpLobbyCardPrefab(ThemeId);
        else
            Logger.LogError("Component in mastery stars is null.");
    }

    // A template's own place counts from the one that the settings give.
    private Node LayOnCard(Template template, Vector2 place)
    {
        var node = template.Spawn(_animationRoot);
        node.LocalPosition += new Vector3(place, 0);
        return node;
    }
}
