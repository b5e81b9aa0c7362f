using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A number on a button that tells how much waits behind it.</summary>
public class NotificationBadge : Component
{
    public Renderer? badgeSprite;
    public TextBoxProxy? text;

    protected override void OnCreated() => SetBadgeNumber(0);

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

    public void HideBadge()
    {
        badgeSprite?.Color = Color.White.WithAlpha(0);
        text?.text = "";
    }

    public void ShowBadge() => badgeSprite?.Color = Color.White;
}
