/*
 * Checks the lobby's cards themselves: whose turn it is to move, how they show a jackpot, which
 * view and border they wear, and how the grey copy and the map's events behave. Some tests start
 * the whole lobby and look at its tiles, while others spawn a small template written as JSON and
 * call its component directly. In those templates a value such as "#frame" points to the child
 * with that id. Settings and assets that the lobby reads while it builds its tiles are changed in
 * the callback of Game.Start.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class CardTests : LobbyTest
{
    private static LobbyConfig Config => Assets.Load<LobbyConfig>("lobby-settings")!;

    // The setting is the number of groups: with 0 each card has its own turn, with -1 all move at once.
    [Theory]
    [InlineData(4, 3)]
    [InlineData(0, 1)]
    [InlineData(-1, 10)]
    public void Cards_move_in_turns_and_each_has_one(int groups, int atOnce)
    {
        // Ten cards in 4 groups make a largest group of 3, as 10 / 4 is rounded up. The short time
        // per turn lets ten single turns fit into the frames watched below.
        Game.Start(() =>
        {
            Config._cardsPerAnimationRotation = groups;
            Config._cardAnimationTime = 0.2f;
        });
        Game.Until(() => Lobby._currentlyAnimatingTiles.Count > 0);
        var moved = new HashSet<UITileNew>();
        var most = 0;

        for (var frame = 0; frame < 90; frame++)
        {
            Game.Wait();
            // A cleared tile has no card to ask, so that test must come first. A card counts as
            // moving when its Animator has a speed above zero.
            var moving = MachineTiles.FindAll(tile =>
                !tile.IsCleared && tile._lobbyCard!.Node.GetBelow<Animator>(includeHidden: true)!.Speed > 0);
            moved.UnionWith(moving);
            // The set shows that each card had its turn, and the maximum how many shared one;
            // neither alone would tell the settings apart.
            most = Math.Max(most, moving.Count);
        }

        // The last of the eleven machines is out of sight, where no card moves.
        Assert.Equal((10, atOnce), (moved.Count, most));
        Game.AssertNoErrors();
    }

    // The "pj" in its key makes a tournament one for a jackpot.
    [Theory]
    [InlineData("daily-pj-halvenrun", "", 1)]
    [InlineData("daily-halvenrun", "", 0)]
    [InlineData(null, "stored", 1)]
    public void A_jackpot_gets_one_counter(string? tournamentKey, string storedKey, int counters)
    {
        Game.Start();
        var tile = Game.Tile("halvenrun");

        // Repeated calls must reuse the counter that is there. The pauses of 0, 0.2 and 0.4
        // seconds let a repeat meet the card at different moments.
        for (var i = 0; i < 3; i++)
        {
            // The jackpot can come from the tournament's key or from the stored key. With neither,
            // as for "daily-halvenrun" and an empty key, no counter may appear.
            tile._lobbyCard!.SetProgressive(tile, tournamentKey == null ? null : new() { key = tournamentKey },
                showCounterOverride: false, cb: null, storedKey, amountOverride: -1);
            Game.Wait(0.2 * i);
        }

        Assert.Equal(counters, tile.Node.GetAllBelow<JackpotCounter>().Count);
    }

    [Fact]
    public void A_card_with_a_frame_for_the_jackpot_swaps_its_dress_and_lifts_its_sign()
    {
        Game.Start();
        var card = Template.Parse("card", """
            {
              "ThemeSelectorCard": {
                "_progressiveDisplay": "#frame", "_normalDisplay": "#plain",
                "_topSign": "#sign", "_topSignY": 10, "_topSignProgressiveY": 40
              },
              "children": [{ "id": "frame" }, { "id": "plain" }, { "id": "sign" }]
            }
            """)!.Spawn().Get<ThemeSelectorCard>()!;
        (bool, bool, float) Looks() =>
            (card._progressiveDisplay!.Active, card._normalDisplay!.Active, card._topSign!.LocalPosition.Y);

        // Without a tournament and without a key there is no jackpot, so the card keeps its plain
        // dress and its sign stays at 10.
        card.SetProgressive(tile: null, pt: null, showCounterOverride: false, cb: null, keyOverride: "",
            amountOverride: -1);
        Assert.Equal((false, true, 10), Looks());
        card.SetProgressive(tile: null, pt: null, showCounterOverride: false, cb: null, keyOverride: "stored",
            amountOverride: 500);
        // The sign gets half a second to rise from 10 to 40 before the looks are compared.
        Game.Wait(0.5);
        Assert.Equal((true, false, 40), Looks());
        Assert.Same(card._progressiveDisplay, card._counter!.Node.Parent);
    }

    [Fact]
    public void A_cards_figure_in_its_own_material_shows_only_during_the_cards_turn()
    {
        Game.Launch();
        var card = Template.Parse("card", """
            { "ThemeSelectorCardRotator": {}, "children": [{ "SkeletonChangeMaterial": {} }] }
            """)!.Spawn();
        var rotator = card.Get<ThemeSelectorCardRotator>()!;
        // FillArrays collects the parts below the card, and has to run before SetState can switch
        // them.
        rotator.FillArrays(card);
        foreach (var moves in (bool[])[false, true])
        {
            rotator.SetState(moves);
            Assert.Equal(moves, card.Child(0).Active);
        }
    }

    [Fact]
    public void The_cards_move_again_after_a_visit_to_a_machine()
    {
        Game.Start();
        Game.EnterByCard("halvenrun");
        Game.GoBack();

        // The particles of ostrelay's card serve as the sign of its turn. The limit is 15 seconds
        // because other cards may come first.
        Game.Until(() => Game.Tile("ostrelay")._lobbyCard!.Node.GetBelow<Particles>()!.Count > 0, 15);
    }

    [Fact]
    public void The_grey_copy_of_a_card_is_still_and_leaves_the_moving_one_alone()
    {
        Game.Launch();
        var holder = Template.Parse("holder", """
            {
              "ThemeSelectorCardObs": {
                "_animationPrefab": "lobbycard-ostrelay", "_unlockAnimationPrefab": "download-keyhole"
              }
            }
            """)!.Spawn();

        holder.Send("MakeGrayed");
        // Grey means a tint of 0.3, a stopped Animator and no particles.
        Assert.Equal((0.3f, 0f, 0), Looks(holder));
        holder.Send("MakeAnimated");
        // Both copies come from the same prefab, so a tint of 1 here also proves that greying one
        // did not darken the other.
        Assert.Equal((1f, 1f, 1), Looks(holder));
        // The unlock animation replaces the card: the holder must have a keyhole below it and no
        // card any more.
        holder.Send("MakeUnlock");
        Assert.Equal((false, true),
            (holder.GetBelow<ThemeSelectorCard>() != null, holder.GetBelow<DownloadAnimationController>() != null));

        static (float, float, int) Looks(Node node) =>
            (node.GetBelow<Picture>()!.Tint.R, node.GetBelow<Animator>()!.Speed, node.GetAllBelow<Particles>().Count);
    }

    [Fact]
    public void The_present_event_of_a_map_opens_the_lobby_as_a_panel()
    {
        Game.Start();
        Assets.Add("event", Template.Parse("event", """
            {
              "UILobbyMapEvent": {
                "_lockedStateRoot": "#locked", "_completeStateRoot": "#done", "_activeStateRoot": "#present",
                "_activeState": { "_spinButton": "#present" }
              },
              "children": [
                { "id": "locked", "name": "locked" },
                { "id": "done", "name": "done" },
                { "id": "present", "name": "present", "Button": {} }
              ]
            }
            """)!);
        var map = Template.Parse("map", """
            { "UILobbyMap": { "_eventPrefab": "event", "_eventPositions": ["#a", "#b", "#c", "#d"] },
              "children": [{ "id": "a" }, { "id": "b" }, { "id": "c" }, { "id": "d" }] }
            """)!.Spawn();
        // The container is put together by hand, with the lobby's own scroll area as the panel
        // that it is to open.
        var container = Lobby.Node.Add<UILobbyContainer>();
        container._fader = new Node("fader", Lobby.Node).Add<Picture>();
        container._mainPanel = Lobby._scrollRect.Node;
        // The cards are noted before the lobby hides, for comparison with those in the opened
        // panel.
        var cards = ShownCards.ToList();
        Lobby.Hide();
        Game.Wait();
        // The third event of a map is always the present one.
        Assert.Equal(["done", "done", "present", "locked"],
            map.GetAllBelow<UILobbyMapEvent>()
                .Select(stop => stop.Node.Children.ToArray().Single(root => root.Active).Name));

        // Hidden nodes are passed over unless includeHidden is set, so this finds the button of
        // the third event, the only one whose present root is active.
        map.GetBelow<Button>()!.Click();
        Game.Wait(2);

        Assert.Equal(cards, ShownCards);
        Game.EnterByCard("halvenrun");
        // Entering a machine from the panel must also put the map away, or it would stay over the
        // reels.
        Assert.False(map.Active);
    }

    [Fact]
    public void A_card_with_two_views_shows_the_one_that_the_edition_asks_for_and_its_border_dims()
    {
        Game.Start(() =>
        {
            // The setting names the Tall style for ostrelay alone. The card added below under the
            // name of its prefab has a view for that style and one with no style given.
            Settings._lobbyCardSettings._value = [new()
            {
                _themeId = "ostrelay",
                _style = ThemeSelectorCardViewSwitcher.Style.Tall,
            }];
            Assets.Add("border", Template.Parse("border", """
                {
                  "id": "rim", "Picture": { "Color": "#FF0000" }, "Animator": {},
                  "ThemeSelectorCardBorder": { "_parts": [{ "_renderer": "#rim", "_animator": "#rim" }] }
                }
                """)!);
            Assets.Add("lobbycard-ostrelay", Template.Parse("card", """
                {
                  "ThemeSelectorCard": { "_border": "border" },
                  "ThemeSelectorCardViewSwitcher": {
                    "_views": [{ "_view": "#square" }, { "_view": "#tall", "_style": "Tall" }]
                  },
                  "children": [{ "id": "square", "name": "square" }, { "id": "tall", "name": "tall" }]
                }
                """)!);
        });
        var tile = Game.Tile("ostrelay");
        // Single fails when both views are active or none is.
        Assert.Equal("tall", tile._lobbyCard!.Node.Children.ToArray().Single(view => view.Active).Name);

        var border = tile.Node.GetBelow<ThemeSelectorCardBorder>()!;
        border.Fade();
        // Fading changes the colour and also stops the Animator, which might otherwise go on
        // changing the picture.
        Assert.Equal((border._fadedColor, false), (border.Get<Picture>()!.Color, border.Get<Animator>()!.Enabled));
        border.Restore();
        // Restore must bring back the red of the template, #FF0000 or (1, 0, 0), and not merely
        // white.
        Assert.Equal((new Color(1, 0, 0), true), (border.Get<Picture>()!.Color, border.Get<Animator>()!.Enabled));
        Game.AssertNoErrors();
    }
}
