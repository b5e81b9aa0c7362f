using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Writes into its label, in place of {0}, at what time the days of a streak begin.</summary>
public class StreakClockText : Component
{
    protected override void OnCreated()
    {
        var label = Get<Label>()!;
        label.Text = label.Text.Replace("{0}", ConsecPromoInfo.DayBegins);
    }
}
