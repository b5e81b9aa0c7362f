using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Reminds the player after a new level of where the next mystery gift waits.</summary>
public static class MysteryGiftNotifManager
{
    private static MysteryGiftNotification? _view;
    private static bool _shown;

    /// <summary>Lets the notice slide in and out, unless it is on its way or no gift is left.</summary>
    public static void Show()
    {
        var template = GameSettings.instance._footprint?.mysteryGiftNotif;
        if (_shown || template.IsEmpty() || !GameSettings.instance._useMysteryGift)
            return;
        if (MysteryGiftModel._nextGift.lvl > 0)
            Brain.instance.StartRoutine(ShowCor(template));
    }

    private static IEnumerator ShowCor(string template)
    {
        _shown = true;
        while (LevelUpAnimationBase._shown)
            yield return null;
        yield return Wait.Seconds(1);
        _view = _view.OrNull() ?? Assets.Load<Template>(template)?.Spawn().GetBelow<MysteryGiftNotification>();
        if (_view != null)
        {
            _view.SetLevel(MysteryGiftModel._nextGift.lvl);
            yield return _view.SlideInAndOut();
        }
        _shown = false;
    }
}
