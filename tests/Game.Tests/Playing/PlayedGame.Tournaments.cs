using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

// The server announces tournaments and jackpots only when a test asks: they take bets, move reels and pay coins.
public partial class PlayedGame
{
    /// <summary>
    /// Lets the server announce these lines of a schedule, or without any the game's own: tournaments.txt, which
    /// explains the columns.
    /// </summary>
    public void AnnounceTournaments(string? lines = null)
    {
        StopServer();
        ServerOptions.HasTournaments = true;
        if (lines != null)
            ServerOptions.Announce(Path.GetDirectoryName(ServerOptions.DataFile)!, lines);
        StartServer();
    }

    /// <summary>Lets up to two hours pass until a machine has its jackpot or a tournament of some length.</summary>
    public void AwaitTournament(string themeId)
    {
        var state = TournamentDataManager.instance!;
        for (var step = 0; step < 24 && !Array.Exists(state._tournaments, GoesOn); step++)
        {
            SkipTime(TimeSpan.FromMinutes(5));
            state.LoadTournaments(resetFirstLoad: false);
            Wait(1);
        }

        bool GoesOn(Tournament round) => round.IsTournamentValidForTheme(themeId)
            && round.startTime <= UtcNow
            && round.endTime > UtcNow.AddMinutes(8);
    }

    /// <summary>
    /// Enters a machine's tournament as the lobby's side bar does, but without greetings, at the least bet that counts.
    /// </summary>
    public void EnterTournament(string themeId)
    {
        var frame = UiManager.instance;
        var state = TournamentDataManager.instance!;
        Until(() => state.IsTournamentLiveOnTheme(themeId));
        TuningDataManager._data!.showTourneyBetInterstitial = false;
        PersistedDataLog.GetLog()!.lastTimeShownTornamentIdentity = Engine.WallClock.Now;
        frame.HideLobbyAndLoadSlotMachine(GameSettings.instance.GetLobbyCard(themeId)!,
            immediately: false, tryEnterTournament: true, currentDownload: null);
        Until(() => Machine._themeLoaded && !frame._inStateTransition && state._tournamentActive);
        var stepsUp = state.GetMinBetIndex() - Machine._model!._currentBetAmountIndex;
        Machine.ChangeBetIndex(Math.Max(0, stepsUp), dropToLowestIfOutOfRange: false);
        Wait(0.5);
    }

    /// <summary>Makes the player win the joined jackpot, as an administrator would; false without one.</summary>
    public bool ForceJackpot()
    {
        ServerOptions.AdminToken ??= "the token";
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var answer = client.Send(new(HttpMethod.Get,
            $"{_address}/admin/forceJackpot?guid={Record.guid}&token={ServerOptions.AdminToken}"));
        return new StreamReader(answer.Content.ReadAsStream()).ReadToEnd() == "0";
    }

    /// <summary>Lets the server give the joined jackpot to the player, and starts the spin that collects it.</summary>
    public void WinJackpot()
    {
        // Only a player who has made a bet that counts can win.
        Force(ForcedWinType.NoWin);
        PlaySpin();
        Assert.True(ForceJackpot());
        Until(TournamentDataManager.instance!.IsProgressiveWinner);
        Force(ForcedWinType.NoWin);
        PressSpin();
    }

    /// <summary>Lets time pass for the server and the device alike.</summary>
    public void SkipTime(TimeSpan time)
    {
        foreach (var computer in _others.Append(_computer))
            computer.LaunchDate += time;
    }
}
