namespace Quillmarsh.Game;

/// <summary>What part of the game an event is about; sent by name.</summary>
public enum TrackingEventCategory
{
    ftue, session, play, channel, purchase, spend, collect, debug, settings, dialog, audio, voiceover,
    tournament, facebook, dynamic_tuning, ads, free, send, vip, attribution, feature, iap,
}
