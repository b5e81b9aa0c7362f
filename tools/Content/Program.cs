using Quillmarsh.Content;

return args switch
{
    ["build", var root, var fonts] => ContentBuild.Run(root, fonts),
    ["sheet", var file, var picture] => ContactSheet.Draw(file, picture),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("""
        build ROOT FONTS       turns ROOT/content into ROOT/artifacts/content
        sheet FILE PICTURE     draws a built .atlas or .font into a .png picture
        """);
    return 2;
}
