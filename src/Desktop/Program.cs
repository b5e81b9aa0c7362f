using Quillmarsh.Desktop;

return args switch
{
    ["show", .. var options] => ShowCommand.Run(new Options(options)),
    _ => PlayCommand.Run(new Options(args)),
};
