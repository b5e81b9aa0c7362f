/*
 * Declares three commands whose actions hand full paths to the classes that do the work; the last
 * statement parses the arguments, runs the chosen action and returns the exit code.
 */
using System.CommandLine;
using Quillmarsh.Content;

var root = new Argument<DirectoryInfo>("ROOT");
var build = new Command("build", "Turns ROOT/content into ROOT/artifacts/content") { root };
// The value can't be null here: without a required argument the parser reports an error and no
// action runs.
build.SetAction(chosen => ContentBuild.Run(chosen.GetValue(root)!.FullName));

var file = new Argument<FileInfo>("FILE").AcceptExistingOnly();
// May be missing beforehand, unlike FILE, because the command creates it.
var picture = new Argument<FileInfo>("PICTURE");
var sheet = new Command("sheet", "Draws a built .atlas or .font into a .png picture") { file, picture };
sheet.SetAction(chosen => ContactSheet.Draw(chosen.GetValue(file)!.FullName, chosen.GetValue(picture)!.FullName));

var program = new Argument<DirectoryInfo>("PROGRAM").AcceptExistingOnly();
// Notices looks in here for lower-case folders of the form name/version.
var packages = new Argument<DirectoryInfo>("PACKAGES").AcceptExistingOnly();
var notices = new Command("notices", "Writes the licences of others' work into a published program's folder")
{
    program,
    packages,
};
notices.SetAction(chosen => Notices.Write(chosen.GetValue(program)!.FullName, chosen.GetValue(packages)!.FullName));

return new RootCommand("Builds the game's content") { build, sheet, notices }.Parse(args).Invoke();
