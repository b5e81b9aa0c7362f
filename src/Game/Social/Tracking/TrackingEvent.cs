/*
 * Carries one analytics event from the code that reports it to the JSON of a batch. The
 * constructors fill in what is known at once: game, machine, release, server time and device.
 * Callers add the figures of their event, and TrackingEventManager.Stamp writes the player's state
 * over it just before queueing. Stamp keeps a caller's bet, tournament, tournament_key and
 * tournament_length, and fills them only when they are unset.
 */
using System.Text.Json.Serialization;

namespace Quillmarsh.Game;

/// <summary>One analytics event; callers fill what they report and hand it to <see cref="TrackingEngine"/>.</summary>
public class TrackingEvent : Protocol.IQuotesLargeNumbers
{
    /// <summary>
    /// Read when the first event is made and shared by the later ones, so the version is parsed
    /// once.
    /// </summary>
    private static int? _release;

    public string? gameId { get; set; }
    public TrackingEventCategory cat { get; set; }
    public TrackingEventType evt { get; set; }
    public TrackingEventSub1 sub1 { get; set; }
    public TrackingEventSub2 sub2 { get; set; }
    public string? sub3 { get; set; }
    public string? sub4 { get; set; }
    public string? sub5 { get; set; }
    public string? sub6 { get; set; }
    /// <summary>
    /// Its meaning depends on the event: change_bet puts the previous bet here, which is 0 when a
    /// new sum begins.
    /// </summary>
    public double val { get; set; }
    public double val2 { get; set; }
    public string? txt_val { get; set; }
    public double cnt { get; set; }
    /// <summary>
    /// Stamp overwrites this from the record, so a value set by a caller is lost.
    /// </summary>
    public string? playerGuid { get; set; }
    public string? deviceId { get; set; }
    public string? playerFbId { get; set; }
    public string? target_playerGuid { get; set; }
    public string? target_fbId { get; set; }
    public string? fb_req_id { get; set; }
    /// <summary>
    /// Time of making, except for events held back during loading, which OnFullyLoaded dates anew
    /// when it releases them.
    /// </summary>
    public DateTime date { get; set; }

    /// <summary>Date and hour of the build as yyMMddHH.</summary>
    public int version_number { get; set; }
    public int release_version { get; set; }
    public string? platform { get; set; }
    public bool is_payer { get; set; }
    public double bank_balance { get; set; }
    public double experience { get; set; }
    public int level { get; set; }
    public int themesUnlocked { get; set; }

    /// <summary>A developer's trial purchase, which counts as one that cost nothing.</summary>
    [JsonIgnore]
    public bool dev { get; set; }

    /// <summary>A short name for the event, such as "DAU"; nothing reads it.</summary>
    [JsonIgnore]
    public string? mmpName { get; set; }
    public bool success { get; set; }
    public float secs { get; set; }
    public double usd { get; set; }
    public double discount { get; set; }
    /// <summary>
    /// 0 counts as not given: Stamp then puts in the last bet of the current machine, or leaves 0
    /// without one.
    /// </summary>
    public ulong bet { get; set; }
    public ulong spins { get; set; }
    public ulong wins { get; set; }
    public ulong coin_source { get; set; }
    public ulong coin_sink { get; set; }
    public ulong exp_source { get; set; }
    /// <summary>
    /// Rounded down to a step of 5 and capped at 40: a win of 1,300 on a bet of 100 is 13 bets and
    /// is sent as 10.
    /// </summary>
    public ulong win_multiple { get; set; }
    public ulong win { get; set; }
    public ulong value_add { get; set; }
    public ulong vip_exp_source { get; set; }
    public ulong vip_exp_sink { get; set; }
    public ulong key_source { get; set; }
    public ulong keys { get; set; }
    public ulong vip_bonus { get; set; }
    public ulong vip_exp { get; set; }
    public ulong vip_lvl { get; set; }

    /// <summary>Its kind: "tournament", or "progressive" for one with a jackpot.</summary>
    public string? tournament { get; set; }
    /// <summary>
    /// In minutes; Stamp replaces 0 with the length of the current tournament.
    /// </summary>
    public int tournament_length { get; set; }
    public ulong tournament_score { get; set; }
    public ulong tournament_rank { get; set; }
    public ulong tournament_gems_source { get; set; }
    /// <summary>
    /// A key other than that of the current tournament makes Stamp leave all the tournament fields
    /// alone, so a late result keeps its own round.
    /// </summary>
    public string? tournament_key { get; set; }
    public string? machine { get; set; }
    public string? previous_machine { get; set; }
    public string? feature { get; set; }
    public string? reward_1 { get; set; }
    public string? reward_2 { get; set; }
    public string? store { get; set; }
    public string? sku { get; set; }
    public string? refer { get; set; }
    public string? promo { get; set; }
    public string? option { get; set; }
    public string? page { get; set; }
    public string? dialog { get; set; }
    public string? action { get; set; }
    public string? TrackerToken { get; set; }
    public string? TrackerName { get; set; }
    public string? Network { get; set; }
    public string? Campaign { get; set; }
    public string? AdGroup { get; set; }
    public string? Creative { get; set; }
    public string? ClickLabel { get; set; }
    public string? AdjustDeviceId { get; set; }
    public string? AndroidId { get; set; }
    public string? segment { get; set; }
    public string? interaction { get; set; }
    /// <summary>
    /// Differs from Network only in the case of its first letter, so the two need case-sensitive
    /// JSON names.
    /// </summary>
    public string? network { get; set; }
    public string? is_forced { get; set; }

    public TrackingEvent()
    {
        gameId = GameConsts.GAME_ID;
        machine = HelperMethods.CurrentSlotMachineName;
        _release ??= ReadRelease();
        release_version = _release.Value;
        date = ServerTimeManager.GetServerTimeUtcNow(safe: true);
        deviceId = HelperMethods.DeviceId;
    }

    public TrackingEvent(TrackingEventCategory cat) : this() => this.cat = cat;

    public TrackingEvent(TrackingEventCategory cat, TrackingEventType evt) : this(cat) => this.evt = evt;

    /// <summary>
    /// "3.14.2" gives 3; a missing version or a first part that is no number gives 0.
    /// </summary>
    private static int ReadRelease() =>
        int.TryParse(AppVersion.BaseVersion?.Split('.')[0], out var release) ? release : 0;
}
