using Quillmarsh.Bench;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

// Names on the command line choose among the measurements; without any, all of them run.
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

var scratch = Directory.CreateTempSubdirectory("quillmarsh-bench-");
using (var window = new GameWindow("Quillmarsh bench"))
    foreach (var (name, measure) in measurements.Where(each => args is [] || args.Contains(each.Name)))
    {
        var folder = scratch.CreateSubdirectory(name).FullName;
        QuillmarshGame.Begin(new QuietDevice(folder));
        window.Attach();
        measure(window, folder);
    }
Logger.Close();
scratch.Delete(recursive: true);
