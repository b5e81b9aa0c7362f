using System.Buffers.Binary;
using System.Text;
using System.Xml.Linq;

namespace Quillmarsh.Content;

/// <summary>Writes down whose work a published program carries along, and under which licences: all that the packages and fonts say themselves.</summary>
internal static class Notices
{
    private const string FileName = "NOTICES.txt";

    /// <summary>Ids of the name table in a font.</summary>
    private const int Copyright = 0, Trademark = 7, Licence = 13, LicenceAddress = 14, Family = 16;

    public static int Write(string program, string packages)
    {
        var parts = Directory.GetFiles(program, "*.deps.json").SelectMany(PackagesIn).Distinct()
            .Order(StringComparer.Ordinal).Select(name => OfPackage(Path.Combine(packages, name)));
        var text = string.Join($"\n\n{new string('-', 80)}\n\n",
            ["Quillmarsh carries the work of others along, under these licences.", .. OfRuntime(), .. parts, OfFont()]);
        File.WriteAllText(Path.Combine(program, FileName), text.ReplaceLineEndings("\n") + "\n");
        return 0;
    }

    /// <summary>The folders, below that of all packages, of those that have files in the program.</summary>
    private static IEnumerable<string> PackagesIn(string list) => JsonSource.Read(list, program =>
    {
        var used = program.GetProperty("targets").EnumerateObject().SelectMany(target => target.Value.EnumerateObject())
            .Where(part => part.Value.EnumerateObject()
                .Any(files => files.Name is "runtime" or "native" or "runtimeTargets"))
            .Select(part => part.Name).ToHashSet();
        return program.GetProperty("libraries").EnumerateObject()
            .Where(part => used.Contains(part.Name)
                && part.Value.GetProperty("type").GetString() is "package" or "runtimepack")
            .Select(part => part.Name.Replace("runtimepack.", "").ToLowerInvariant()).ToList();
    });

    private static string OfPackage(string folder)
    {
        var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Descendants()
            .Where(element => !element.HasElements)
            .ToLookup(element => element.Name.LocalName, element => element.Value);
        var texts = Directory.GetFiles(folder)
            .Where(file => Path.GetFileName(file).ToUpperInvariant() is var name && (name.StartsWith("LICEN") || name.Contains("NOTICE"))).Order(StringComparer.Ordinal);
        return string.Join('\n', [
            $"{about["id"].First()} {about["version"].First()}",
            about["copyright"].FirstOrDefault() ?? $"by {about["authors"].First()}",
            texts.Any() ? "" : $"{about["license"].First()}: {about["licenseUrl"].First()}",
            .. texts.Select(File.ReadAllText)]).Trim();
    }

    /// <summary>The program that starts the game comes from the build's own .NET.</summary>
    private static IEnumerable<string> OfRuntime() =>
        Directory.GetFiles(Path.GetDirectoryName(Environment.ProcessPath)!, "LICENSE.txt")
            .Select(file => ".NET\n\n" + File.ReadAllText(file).Trim());

    private static string OfFont()
    {
        using var font = Typefaces.Load(Typefaces.PathOf("ExtraBold"));
        var table = font.GetTableData(0x6E616D65);
        var names = new Dictionary<int, string>();
        int Number(int at) => BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(at));
        for (var entry = 6; entry < 6 + 12 * Number(2); entry += 12)
            names[Number(entry + 6)] = Encoding.BigEndianUnicode.GetString(table,
                Number(4) + Number(entry + 10), Number(entry + 8));
        return string.Join('\n',
            ((int[])[Family, Copyright, Trademark, Licence, LicenceAddress])
                .Select(names.GetValueOrDefault).OfType<string>());
    }
}
