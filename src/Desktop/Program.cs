using Quillmarsh.Desktop;
using Quillmarsh.Engine.Raylib;

try
{
    return args switch
    {
        ["show", .. var options] => ShowCommand.Run(new Options(options)),
        _ => PlayCommand.Run(new Options(args)),
    };
}
catch (NoWindowException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
