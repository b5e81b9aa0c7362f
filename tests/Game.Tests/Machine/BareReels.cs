using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A machine's real reels without payment and presentation, so that thousands of spins take seconds.</summary>
public sealed class BareReels : IDisposable
{
    private readonly System.Random _luck = new(7);
    private int _stops;

    public BareReels(string themeId, string? kindOfReels = null)
    {
        Game.Start();
        if (kindOfReels != null)
            Mount(themeId, kindOfReels);
        Game.Enter(themeId);
        foreach (var reel in Manager._reels)
        {
            reel.RemoveReelStoppedCallback(Game.Machine.ReelHasStopped);
            reel.AddReelStoppedCallback(_ => _stops++);
        }
        Manager._reelSpinManagerMode = ReelSpinManager.ReelSpinManagerMode.UseDefaultTestSequence;
        Manager._audio._sfxDict.Clear();
    }

    public PlayedGame Game { get; } = new();
    public ReelSpinManager Manager => ReelSpinManager.instance!;
    public SymbolCollectionManagerModel Boards => Game.Machine._model!._symbolCollectionManagerModel;

    /// <summary>Puts a machine that has yet to be entered on bare drums or wheels.</summary>
    public static void Mount(string themeId, string kindOfReels)
    {
        var dress = Assets.Load<Template>("slot machine - " + themeId)!.Get<SlotMachineThemeConfig>()!._config;
        dress._reel = Assets.Load<Template>(kindOfReels + "-reel");
        dress._cell = Assets.Load<Template>(kindOfReels + "-cell");
    }

    public void Dispose() => Game.Dispose();

    /// <summary>
    /// Draws boards until one has at least so many scatters on its first four reels, where two keep the fifth waiting.
    /// </summary>
    public void Draw(int scatters)
    {
        do Game.Machine._model!.GenerateFinalBoard();
        while (Boards._finalBoard.Take(4).Sum(reel => reel.Count(IsScatter)) < scatters);
    }

    /// <summary>
    /// Plays a sequence in frames of any length, two times in three with a quick stop at any moment, and compares every
    /// cell with the board.
    /// </summary>
    public void PlayAndCompare(ReelSpinSequence sequence)
    {
        _stops = 0;
        Manager._defaultTestSequence = sequence;
        Manager.SetupSpin();
        Manager.Spin();
        var length = Manager._reelSpinInfos.Max(way => way.Sum(segment => segment._totalTime));
        var quickStopAt = _luck.NextSingle() * length * 1.5f;
        var what = $"{sequence.Name}, quick stop at {quickStopAt} of {length} s";
        var time = 0f;
        while (Manager._spinning)
        {
            Assert.True(time < length + 1, $"{what}: the reels never stop");
            if (time >= quickStopAt)
            {
                Manager.QuickStop();
                quickStopAt = float.MaxValue;
            }
            var frame = 0.004f + _luck.NextSingle() * 0.046f;
            Manager.MoveReels(frame);
            time += frame;
        }
        Assert.Equal(Manager._reels.Length, _stops);
        AssertShowsBoard(Boards, what);
    }

    /// <summary>Every reel rests on whole symbols, and every visible cell has the board's symbol and its art.</summary>
    public static void AssertShowsBoard(SymbolCollectionManagerModel boards, string what)
    {
        foreach (var reel in ReelManagerView.instance!._reels)
        {
            Assert.True(reel.ReelPosition == 0, $"{what}: reel {reel._reelId} rests {reel.ReelPosition} off its place");
            // A symbol that fills its reel has done so on the board already, and grows over its neighbours only after
            // the stop.
            var expands = SlotMachineModel.Current!._customMechanics.Exists(rule => FillsReel(rule, reel._reelId));
            var strip = boards.GetReelsConfig()!._symbols[reel._reelId];
            foreach (var cell in reel._symbolsVisible)
            {
                var drawn = boards._finalBoard[reel._reelId][cell._SymbolVisibleId];
                var wanted = expands
                    ? boards.CheckForSpecialSymbol(strip[drawn._reelStripPosition])
                    : drawn._symbolValue;
                var shown = ShownBy(cell._AttachedTallSymbolOwner ?? cell);
                if (cell._SymbolValue != wanted || shown != wanted)
                    Assert.Fail($"{what}: reel {reel._reelId}, row {cell._SymbolVisibleId} "
                        + $"holds {cell._SymbolValue} and shows {shown} for {wanted}");
            }
        }
    }

    private static bool FillsReel(CustomMechanics rule, int reel) => rule switch
    {
        CustomLockedReelSymbolSwap swap => swap._swapReel == reel,
        ExpandingSymbols expanding => expanding._symbolsToExpand[reel].Any(symbol => symbol?._willExpand == true),
        _ => false,
    };

    // Some themes build suspense for other symbols in the scatter's place.
    private bool IsScatter(SymbolSpriteData cell) => cell._symbolValue == SymbolValue.Hi_Scatter
        || Manager._reelSpinList!.IsSearchedForSymbolValue(cell._symbolValue);

    private static SymbolValue? ShownBy(ReelSymbol cell)
    {
        if (cell is ReelSymbol3D drum)
            return SlotMachine.instance!._themeConfig!._symbols
                .FirstOrDefault(symbol => symbol._sprite == drum._symbol!.Sprite)?._value;
        return cell._symbolRoot!.Children.ToArray().Select(art => art.Get<SymbolAnimation>()?._symbolValue)
            .Single(value => value != null);
    }

    public static ReelSpinSequence Authored(string name) => Assets.Load<ReelSpinSequence>("spins/" + name)!;
}
