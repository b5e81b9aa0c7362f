using Quillmarsh.Content;

return args switch
{
    ["build", var root, var fonts] => ContentBuild.Run(root, fonts),
    ["sheet", var atlas, var picture] => ContactSheet.Draw(atlas, picture),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("""
        build ROOT FONTS       turns ROOT/content into ROOT/artifacts/content
        sheet FILE PICTURE     draws what a built .atlas holds into a .png picture
        """);
    return 2;
}
