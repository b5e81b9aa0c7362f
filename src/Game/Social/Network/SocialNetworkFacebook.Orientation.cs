using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Letters and purchases are made in other programs, for which a screen that turns may stand upright.
public static partial class SocialNetworkFacebook
{
    private static Orientation _orientation;

    /// <summary>Lets the screen turn upright, at the longest until the present window closes.</summary>
    public static void SetPortraitEnabled()
    {
        UiManager.instance.OrNull()?._currentFullScreenWindow?.AddOnCloseCallback(SetPortraitDisabled);
        var rotation = Device.Current.Rotation;
        if (rotation.Orientation != Orientation.Portrait)
            _orientation = rotation.Orientation;
        rotation.AllowsPortrait = true;
    }

    /// <summary>Turns the screen back to the side that it lay on.</summary>
    public static void SetPortraitDisabled()
    {
        var rotation = Device.Current.Rotation;
        if (rotation.AllowsPortrait)
            rotation.TurnTo(_orientation);
        rotation.AllowsPortrait = false;
    }
}
