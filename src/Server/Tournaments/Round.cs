namespace Quillmarsh.Server;

/// <summary>One round of a contest; its key tells everything about it.</summary>
internal sealed record Round(Contest Contest, long Number)
{
    // last scores are on their way for a while after the end
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(15);

    public string Key => $"t-{Contest.Theme}-{(Contest.IsJackpot ? "pj-" : "")}{Contest.Minutes}-{Number}";

    public DateTime Start => DateTime.UnixEpoch.AddMinutes(Number * (double)Contest.Minutes);

    public DateTime End => Start.AddMinutes(Contest.Minutes);

    /// <summary>Whether scores still count.</summary>
    public bool IsOpen(DateTime now) => now >= Start && now < End + Grace;
}
