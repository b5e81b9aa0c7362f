/*
 * Plays the game, or runs "show" when that word is given, and returns the exit code.
 */
using System.CommandLine;
using Quillmarsh.Desktop;
using Quillmarsh.Engine.Raylib;

try
{
    // The library's own handler would catch NoWindowException before the catch below could.
    return new PlayCommand { new ShowCommand() }.Parse(args)
        .Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false });
}
catch (NoWindowException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
