using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A number on a button that tells how much waits behind it.</summary>
public class NotificationBadge : Component
{
    public Renderer? badgeSprite;
    public TextBoxProxy? text;

    protected override void OnCreated() => SetBadgeNumber(0);

    /// <summary>Shows a number; nothing for 0 or less.</summary>
    public void SetBadgeNumber(int number)
    {
        if (number <= 0)
        {
            HideBadge();
            return;
        }
        text?.text = number.ToString();
        ShowBadge();
    }

    /// <summary>Shows nothing.</summary>
    public void HideBadge()
    {
        badgeSprite?.Color = Color.White.WithAlpha(0);
        text?.text = "";
    }

    /// <summary>Shows the badge, whatever its number.</summary>
    public void ShowBadge() => badgeSprite?.Color = Color.White;
}
