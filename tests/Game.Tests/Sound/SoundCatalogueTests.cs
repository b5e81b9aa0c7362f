/*
 * Checks the game's mounted sound content instead of made-up clips: the catalogue template is
 * loaded, handed to a spawned player, and questioned. World, component types and content are set
 * up in that order before the first template is loaded.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class SoundCatalogueTests
{
    [Fact]
    public void The_catalogue_names_only_clips_that_exist_and_every_prize_has_its_own()
    {
        World.Begin(typeof(AudioPlayer).Assembly);
        ComponentTypes.Register(typeof(AudioPlayer).Assembly);
        GameContent.Mount();
        var catalogue = Assets.Load<Template>("global-audio")!.Get<AudioPlayerGlobalAudio>()!;
        var player = Assets.Load<Template>("AudioPlayer")!.Spawn().Get<AudioPlayer>()!;
        player.SetGlobalAudio(catalogue);

        // Asked only after both templates are loaded, so it covers what either of them reported.
        Assert.Empty(Assets.Errors);
        Assert.Equal(1, AudioPlayer._coinAccentLoopTime, 0.001f);
        // Big, mega and epic wins: each sound serves up to so many bets, and the last has no upper end.
        Assert.Equal([25f, 50f, -1f], catalogue._rangedBigWinSounds.Select(sound => sound._end));
        TreasurePrizeType[] prizes = [TreasurePrizeType.CoinVariableAmount, TreasurePrizeType.ExperienceVariableAmount,
            TreasurePrizeType.VIPPoints, TreasurePrizeType.MaxBet, TreasurePrizeType.Key];
        // Five prize types must give five different clip names, in the order of the array above.
        Assert.Equal(["reward-coins", "reward-xp", "reward-vip", "reward-bet", "reward-key"],
            prizes.Select(type => catalogue.GetSoundForPrize(type)._audioClip!.Name));
    }
}
