using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Returns;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
return Options.Command(Run).Parse(args).Invoke();

static int Run(Options options)
{
    // what is wrong with a theme is worth more than its numbers
    var told = new HashSet<string>();
    Logger._handleLogCallback += (line, _, type) =>
    {
        // without time and frame, which make every line a new one
        var message = line[(line.IndexOf('\t') + 1)..];
        if (type != LogType.Log && told.Add(message))
            Console.Error.WriteLine(message);
    };
    ComponentTypes.Register(typeof(SlotMachineThemeConfig).Assembly);
    GameContent.MountWithBundles();
    if (ThemeFinder.Find(options) is not { } theme)
    {
        Console.Error.WriteLine($"There is neither a theme nor a file called \"{options.Theme}\".");
        return 1;
    }
    return options.Boards == null ? Playing.Run(theme, options) : GivenBoards.Run(theme, options.Boards);
}
