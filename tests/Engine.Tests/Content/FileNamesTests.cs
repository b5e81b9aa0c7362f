/*
 * Checks that a name finds a file by the end of its path without extension, but that "b/c" prefers
 * b/c.json over the earlier a/b/c.json.
 */
namespace Quillmarsh.Engine.Tests;

public class FileNamesTests
{
    [Theory]
    [InlineData("b/c", "b/c.json")]
    [InlineData("a/b/c", "a/b/c.json")]
    [InlineData("d", "a/d.json")]
    [InlineData("e", null)]
    public void A_name_that_is_one_files_whole_path_means_that_file_whichever_came_first(string name, string? file)
    {
        var names = new FileNames();
        names.Add("a/b/c.json");
        names.Add("b/c.json");
        names.Add("a/d.json");
        Assert.Equal(file, names.Find(name));
    }
}
