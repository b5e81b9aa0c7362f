/*
 * Names for what happened within an event's category, held in TrackingEvent.evt.
 */
namespace Quillmarsh.Game;

/// <summary>What kind of thing happened; sent by name.</summary>
public enum TrackingEventType
{
    /// <summary>
    /// As the value 0, None is what the constructor taking only a category leaves, as for
    /// milestones.
    /// </summary>
    None, spin, feature_win, win_freq, change_machine, change_bet, level_up, coin_store, promo, bonus_chest,
    daily_bonus, options, pay_table, scroll, connect, gift, unlock_machine, vip_level_up, vip_decay,
    tournament, attribution_changed, free_spins, pachinko, keep_game, cup_pick, hourly_bonus, out_of_coin, ad,
    review, piggy_bank, mystery_gift, game_start, winner_bonus, mastery_stars, purchase_failed, special_spins,
    hacker, info, warning, error,
}
