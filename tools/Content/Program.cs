using System.CommandLine;
using Quillmarsh.Content;

var root = new Argument<DirectoryInfo>("ROOT");
var build = new Command("build", "Turns ROOT/content into ROOT/artifacts/content") { root };
build.SetAction(chosen => ContentBuild.Run(chosen.GetValue(root)!.FullName));

var file = new Argument<FileInfo>("FILE").AcceptExistingOnly();
var picture = new Argument<FileInfo>("PICTURE");
var sheet = new Command("sheet", "Draws a built .atlas or .font into a .png picture") { file, picture };
sheet.SetAction(chosen => ContactSheet.Draw(chosen.GetValue(file)!.FullName, chosen.GetValue(picture)!.FullName));

return new RootCommand("Builds the game's content") { build, sheet }.Parse(args).Invoke();
