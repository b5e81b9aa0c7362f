/*
 * Names for a second level of detail, held in TrackingEvent.sub2 beside the first.
 */
namespace Quillmarsh.Game;

/// <summary>The second sub-key of an event; sent by name.</summary>
public enum TrackingEventSub2
{
    /// <summary>
    /// As the value 0, none is what an event carries unless its caller sets sub2.
    /// </summary>
    none, level_up, invite, enter_game, spin, wins, sound, music, unlock, gift, prize_wheel, hand, doubledown,
    options, notification, upgrade_chest, lobby, left_bar, top_bar, history, result, identity, ranking, bet,
    tournament, not_tournament, error, screen, connected, login, required, optional, availability, finished,
    got_coins, interstitial, button, collect_bonus, connect_gift, friends, return_gift, collect_daily, decay,
    purchase,
}
