namespace Quillmarsh.Game.Tests;

public sealed class WholeEditionTests : IDisposable
{
    private readonly PlayedGame _game = new();

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void An_edition_can_be_played(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        _game.Start();
        Assert.Equal(edition, GameSettings.instance._generation);
        _game.Enter("halvenrun");
        _game.PlaySpin();
        _game.AssertNoErrors();
    }

    public void Dispose() => _game.Dispose();
}
