using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class RestingLobbyTests : LobbyTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lobby_at_rest_allocates_nothing_and_draws_in_few_calls(bool afterAMachine)
    {
        Game.AnnounceTournaments();
        Game.HasBonuses = true;
        Game.StartWithOffers("offer-lantern-sale", "offer-coin-store-sale");
        Stage.Gpu = new IdleGpu();
        Game.Offer("offer-lantern-sale").Hide();
        Game.UntilFree();
        if (afterAMachine)
        {
            Game.EnterByCard("ostrelay");
            Game.GoBack();
        }
        // The pointer rests on a card.
        Game.Release(293, 508);
        // Another player's win is announced at a time of its own.
        WinNotification.instance!.Enabled = false;
        // The reports of a start are over by then.
        Game.Wait(30);
        var allocating = new List<string>();
        var mostCalls = 0;

        for (var frame = 0; frame < 1200; frame++)
        {
            var wasAsking = RemoteSaves.instance!._fetchingTournaments;
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1 / 60f);
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            // The list of tournaments is fetched four times a minute.
            var isAsking = wasAsking || RemoteSaves.instance._fetchingTournaments;
            if (bytes > 0 && !isAsking)
                allocating.Add($"{bytes} bytes at {Time.Now:0.00} s");
            mostCalls = Math.Max(mostCalls, Stage.DrawCalls);
        }

        Assert.True(allocating.Count == 0, string.Join('\n', allocating.Take(20)));
        Assert.InRange(mostCalls, 1, 72);
    }

    /// <summary>Lets the renderer do all its work, and throws the triangles away.</summary>
    private sealed class IdleGpu : IGpu
    {
        private int _textures;

        public bool Draws => true;

        public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba) => ++_textures;

        public void DestroyTexture(int handle)
        {
        }

        public void Draw(in DrawList list)
        {
        }
    }
}
