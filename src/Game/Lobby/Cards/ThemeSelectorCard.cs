using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A machine's picture in the lobby, with a place for its jackpot.</summary>
public class ThemeSelectorCard : Component
{
    private const float BELOW_THE_TAG = 30;

    /// <summary>The drawings that darken while the machine is locked.</summary>
    public Picture[] _pictures = [];

    public Color _lockedTint = Color.White;

    /// <summary>Holds what moves on the card; hidden while the machine is locked.</summary>
    public Node? _animationRoot;

    /// <summary>The moving parts make up the whole drawing; the still one shows only on a locked machine.</summary>
    public bool _partsReplacePicture;

    /// <summary>What the key window lays on the machine's poster.</summary>
    public Template? _unlockPrefab;

    /// <summary>Laid behind the card by its tile.</summary>
    public Template? _border;

    /// <summary>The frame around a jackpot's counter.</summary>
    public Node? _progressiveDisplay;

    /// <summary>Shown while there is no frame for a jackpot.</summary>
    public Node? _normalDisplay;

    /// <summary>Without a frame the counter stands at <see cref="_counterSpawnY"/>, not at the tags' place.</summary>
    public bool _useCustomTagPos;

    public float _counterSpawnY;

    /// <summary>How much higher the lock plate stands, where the title has two lines.</summary>
    public float _lockLift;

    /// <summary>A sign that makes room for the counter.</summary>
    public Node? _topSign;

    public float _topSignY;
    public float _topSignProgressiveY;

    private (string Key, double Amount) _jackpot;
    private GameObjectLoadingRequest? _progressiveCounterLoadingRq;

    public JackpotCounter? _counter { get; private set; }

    /// <summary>Darkens and stills the card, or lets it live.</summary>
    public void ShowLocked(bool locked)
    {
        foreach (var picture in _pictures)
        {
            picture.Tint = locked ? _lockedTint : Color.White;
            picture.Enabled = locked || !_partsReplacePicture;
        }
        _animationRoot?.Active = !locked;
    }

    /// <summary>
    /// Shows the jackpot of a stored key, else of a tournament, or none; <paramref name="showCounterOverride"/> makes
    /// room for one that is still to come. An amount below 0 stands for the one that the server lists.
    /// </summary>
    public void SetProgressive(UITileNew? tile, Tournament? pt, bool showCounterOverride, Action<JackpotCounter>? cb,
        string keyOverride, double amountOverride)
    {
        var tournamentKey = pt?.IsProgressiveTournament() == true ? pt.key : null;
        var key = keyOverride.IsNotEmpty() ? keyOverride : tournamentKey;
        var makesRoom = showCounterOverride || key != null;
        if (_progressiveDisplay != null)
        {
            _progressiveDisplay.Active = makesRoom;
            _normalDisplay?.Active = !makesRoom;
        }
        _topSign?.LocalPosition = _topSign.LocalPosition with { Y = makesRoom ? _topSignProgressiveY : _topSignY };
        if (key != null)
            SetupCounter(tile, key, cb, amountOverride);
    }

    protected override void OnCreated() => ShowLocked(locked: false);

    protected override void OnDestroyed() =>
        AsynchronousLoadingManager.StopGameObjectLoad(_progressiveCounterLoadingRq);

    private void SetupCounter(UITileNew? tile, string key, Action<JackpotCounter>? cb, double amountOverride)
    {
        // While the counter loads, the server's first list may name another jackpot than the stored one.
        _jackpot = (key, amountOverride);
        if (_counter.Exists() || _progressiveCounterLoadingRq?._loading == true)
            return;
        var name = GameSettings.instance._footprint?.lobbyProggressiveCounter;
        if (name.IsEmpty())
            return;
        _progressiveCounterLoadingRq = AsynchronousLoadingManager.RequestTemplateLoad(name, template =>
        {
            var node = template.Spawn(_progressiveDisplay ?? Node);
            node.LocalPosition = CounterPlace - new Vector3(0, tile?.IsTall == true ? UITileNew.TALL_CARD_DROP : 0, 0);
            if (_useCustomTagPos && tile?.HasSecondaryTag == true)
                node.LocalPosition -= new Vector3(0, BELOW_THE_TAG, 0);
            _counter = node.Get<JackpotCounter>()!;
            JackpotCounterManager.instance.OrNull()?.SetCounter(_jackpot.Key, _counter, _jackpot.Amount);
            cb?.Invoke(_counter);
        });
    }

    private Vector3 CounterPlace
    {
        get
        {
            if (_progressiveDisplay != null)
                return new(0, _counterSpawnY, -10);
            if (_useCustomTagPos)
                return new(0, _counterSpawnY, 0);
            return new(GameSettings.instance._lobby?._tagPos ?? default, 0);
        }
    }
}
