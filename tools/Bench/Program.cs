/*
 * Runs the chosen benchmarks of the game, or all of them when none is named. The table ties each
 * name to a measurement, and the command line accepts only these names. Each measurement gets its
 * own scratch folder and a game begun afresh on it, while all share one window.
 */
using System.CommandLine;
using Quillmarsh.Bench;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

(string Name, Action<GameWindow, string> Measure)[] measurements =
[
    ("start", (_, folder) => StartUp.Measure(folder)),
    ("play", Playing.Measure),
    ("sprites", (window, _) => ManySprites.Measure(window)),
    ("ratio", (window, _) => LibraryRatio.Measure(window)),
    ("boards", (_, _) => BoardSpeed.Measure()),
    ("saves", (_, folder) => LocalSaves.Measure(folder)),
    ("server", (_, folder) => ServerSaves.Measure(folder).Wait()),
    ("scores", (_, folder) => ServerScores.Measure(folder).Wait()),
];

var names = new Argument<string[]>("MEASUREMENT") { Description = "Which to take; without a name, all of them" };
names.AcceptOnlyFromAmong([.. measurements.Select(each => each.Name)]);
var bench = new RootCommand("Measures the game") { names };
bench.SetAction(chosen => Run(chosen.GetValue(names)!));
return bench.Parse(args).Invoke();

void Run(string[] chosen)
{
    var scratch = Directory.CreateTempSubdirectory("quillmarsh-bench-");
    using (var window = new GameWindow("Quillmarsh bench"))
    {
        foreach (var (name, measure) in measurements)
        {
            // An empty choice lets every entry through. The table sets the order, so "saves play"
            // still takes play first.
            if (chosen.Length > 0 && !chosen.Contains(name)) continue;
            var folder = scratch.CreateSubdirectory(name).FullName;
            QuillmarshGame.Begin(new QuietDevice(folder));
            window.Attach();
            measure(window, folder);
        }
    }
    Logger.Close();
    scratch.Delete(recursive: true);
}
