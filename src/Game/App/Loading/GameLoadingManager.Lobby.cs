/*
 * Runs the first half of start-up as one routine: settings, saved data and models first, then the
 * lobby's bars and screens. Each nested Load finishes before the next begins, so the order of the
 * yields is the loading order. The last step starts LoadSlotMachineAssets; without a footprint the
 * routine ends early and does not reach it.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class GameLoadingManager
{
    private IEnumerator LoadLobbyAssets()
    {
        var brain = Brain.instance;
        _gameSettings = GameSettings.instance;
        brain._gameSettings = _gameSettings;
        brain._gameConsts = new GameConsts();
        // makes itself the shared instance
        _ = new ServerTimeManager();
        DataPersister.instance.Start();
        _importantStuff?.Spawn();
        _gameSettings.AddOnTuningDataLoadedCallback();
        brain.Init();
        yield return null;

        brain._credits = new CreditBalanceModel();
        _prizeDef?.LoadPrizes();
        if (_gameSettings._usePiggyBank) brain._piggyBankModel = new PiggyBankModel();
        if (_gameSettings._footprint is not { } footprint)
        {
            Logger.LogError("no footprint set in game settings");
            yield break;
        }
        _footprint = footprint;

        yield return Load(ForScreen(footprint.topBar, footprint.topBarTablet));
        yield return Load(ForScreen(footprint.bottomBar, footprint.bottomBarTablet));
        if (_gameSettings._hasTournaments) yield return Load(footprint.sideBar);
        yield return Load(footprint.winNotifications);
        _promoManager = new Node("Promo Manager").Add<PromoManager>();
        yield return Load(footprint.tiledLobby, FillCanvas);
        yield return Load(footprint.lobbyMap, FillCanvas);
        if (_uiManager != null) _uiManager.Spawn();
        else Logger.LogError("UIManager not set");
        yield return null;
        StartRoutine(LoadSlotMachineAssets());
    }

    /// <summary>
    /// Needs both a ratio below the limit and a tablet name; an empty tablet entry falls back to
    /// the phone name, because Load would skip an empty one.
    /// </summary>
    private static string ForScreen(string phone, string tablet) =>
        Brain._aspectRatio < Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE && tablet.IsNotEmpty() ? tablet : phone;

    private void FillCanvas(Node? screen)
    {
        if (screen == null) return;
        screen.SetParent(_uiCanvas, keepWorldPlace: true);
        // A node without a box is only put below the canvas; its position and size stay untouched.
        if (screen.Box is not { } box) return;
        box.AnchoredPosition = Vector2.Zero;
        box.SizeDelta = Vector2.Zero;
    }
}
