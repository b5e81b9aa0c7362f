/*
 * Runs the web server and the database behind it as one unit. Start opens the database, builds the
 * app, connects the endpoints and only then listens; StopAsync takes this down in the opposite
 * order. Map creates the services once and hands them the same database and clock, and requests go
 * through Guard before they reach an endpoint.
 */
using System.Net;
using System.Security.Cryptography;

namespace Quillmarsh.Server;

/// <summary>The game's server for a player's own machine. It listens on the loopback address only.</summary>
public sealed class GameServer
{
    private readonly WebApplication _app;
    private readonly Database _database;

    private GameServer(WebApplication app, Database database)
    {
        _app = app;
        _database = database;
    }

    /// <summary>The address that games call, without a slash at its end.</summary>
    public string Address => _app.Urls.First().TrimEnd('/');

    /// <summary>Starts a server; it answers as soon as this returns.</summary>
    public static async Task<GameServer> Start(GameServerOptions options)
    {
        var database = new Database(options.DataFile, options.Log);
        try
        {
            var app = Build(options);
            Map(app, options, database);
            await app.StartAsync();
            return new GameServer(app, database);
        }
        catch
        {
            // The caller has no GameServer to stop when starting fails, for instance on an
            // occupied port, so the database must be closed here.
            database.Dispose();
            throw;
        }
    }

    /// <summary>Finishes the requests at hand and closes the database.</summary>
    public async Task StopAsync()
    {
        // The database goes last, since requests that are still finishing may use it.
        await _app.StopAsync();
        await _app.DisposeAsync();
        _database.Dispose();
    }

    private static WebApplication Build(GameServerOptions options)
    {
        // the fuller builders read settings from the environment and watch the program's folder for changes
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        // The empty builder brings neither routing nor a web server, so both are added by hand.
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        // Requests still running after two seconds are cut off. This has to stay below the five
        // seconds that Program allows for the whole shutdown.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            // With port 0 the system picks the port, and Address shows the real one only after
            // StartAsync.
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.Limits.MaxRequestBodySize = Requests.LargestBody;
            kestrel.AddServerHeader = false;
        });
        return builder.Build();
    }

    private static void Map(WebApplication app, GameServerOptions options, Database database)
    {
        // Added before the other handlers, so that it wraps them.
        app.Use((http, next) => Guard.Handle(http, next, options, app.Lifetime.ApplicationStopping));
        ContentHost.Map(app, options);
        Pages.Map(app, options.ContentFolder);

        var now = options.UtcNow;
        // Both choices draw from 0 up to but not including the bound: draw(6) gives 0 to 5.
        // GetInt32 throws on a bound of 0, while Next returns 0. A seeded run repeats only if the
        // draws come in the same order.
        Func<int, int> draw = options.Seed is { } seed ? new Random(seed).Next : RandomNumberGenerator.GetInt32;
        var tuning = new Tuning(options.ContentFolder, now, () => options.Seed, draw, options.Log);
        var schedule = new Schedule(options);
        // This one instance goes to Prizes, Listing, Leaderboard and Saves, so that Forget acts on
        // the scores they all use. A second instance would miss it.
        var scores = new Scores(now);
        database.TakenBack += scores.Forget;
        var prizes = new Prizes(schedule, scores, now);
        var jackpots = new Jackpots(schedule, now, draw);
        var listing = new Listing(schedule, scores, jackpots, now);
        var gifts = new Gifts(database, new GiftList(options), prizes, now);
        var leaderboard = new Leaderboard(database, schedule, listing, scores, prizes, jackpots, now);

        var routes = new GameRoutes(app, options.Faults);
        new Saves(database, tuning, new Promotions(options), gifts, prizes, scores, listing, now).Map(routes);
        new Registration(database, now).Map(routes);
        new Admin(database, jackpots, options).Map(routes);
        gifts.Map(routes);
        leaderboard.Map(routes);
        new Shop(database, tuning, now).Map(routes);
        var wins = new WinNotices(database, new HouseWinners(options.ContentFolder, options.Log), now);
        wins.Map(routes);
        new Reports(database, wins).Map(routes);
        new PracticeNetwork(database, new Accounts(database, now), options.HostedFolder).Map(app, routes);
    }

    // the process belongs to the game: the server must not catch its signals
    private sealed class NoLifetime : IHostLifetime
    {
        /// <summary>
        /// The host awaits this before it starts the server, so it must be complete at once.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
