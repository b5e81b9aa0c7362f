/*
 * Keeps the result in a static field, so SetData works before a slideout exists, and each call
 * replaces the last result.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How a tournament ended, over the running machine.</summary>
public partial class TournamentResultsSlideout : Component
{
    public static TournamentResultsSlideout? instance;

    public static Protocol.TournamentUserScore? _data;

    public static void SetData(Protocol.TournamentUserScore? result) => _data = result;

    protected override void OnCreated() => instance = this;
}
