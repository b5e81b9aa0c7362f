/*
 * Names that narrow down an event below its category and type, held in TrackingEvent.sub1.
 */
namespace Quillmarsh.Game;

/// <summary>The first sub-key of an event; sent by name.</summary>
public enum TrackingEventSub1
{
    /// <summary>
    /// Standing first gives none the value 0, which an event has when its caller sets no sub1.
    /// Since names are sent, renaming one changes what the server receives.
    /// </summary>
    none, session_complete, email, fb_request, sms, coins, frame_rate, download_time, notification, fb_feed,
    error, rate, adminFix, admin_fix, loading_message, download_update, pachinko, bundle, fb_feed_sender,
    fb_feed_clicker, fb_request_sender, fb_request_clicker, promo, fb_connect, fully_loaded_time,
    startup_time, chartboost, survey, daily, blackjack, voiceover, info, memory_warning, dialog, start,
    result, memory_warning_startup, startup_time_native, coin_store, notification_register, age_gate,
    force_odds, download, changed_guid, error_dialog, fb_friend_invite, faq_update, full_screen_window,
    incent_video, interstitial, offer_wall, cloud_sync, send, fb_canvas_startup_time, vip_points,
    attributionchanged, migration, app_crash, pending, warning, query_inventory,
}
