using Quillmarsh.Desktop;

return args switch
{
    ["show", .. var options] => ShowCommand.Run(new Options(options)),
    ["bench", ..] => BenchCommand.Run(),
    _ => PlayCommand.Run(new Options(args)),
};
