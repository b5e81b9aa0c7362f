using System.Buffers.Binary;
using System.Text;
using System.Xml.Linq;

namespace Quillmarsh.Content;

/// <summary>Writes down whose work a published program carries along, and under which licences.</summary>
internal static class Notices
{
    private const string FileName = "NOTICES.txt";

    /// <summary>The table of a font that holds its names: "name" in ASCII.</summary>
    private const uint NameTable = 0x6E616D65;

    /// <summary>Ids of the texts in a font's table of names.</summary>
    private const int Copyright = 0, Trademark = 7, Licence = 13, LicenceAddress = 14, Family = 16;

    public static int Write(string program, string packages)
    {
        var parts = Directory.GetFiles(program, "*.deps.json").SelectMany(PackagesIn).Distinct()
            .Order(StringComparer.Ordinal)
            .Select(name => OfPackage(Path.Combine(packages, name)));
        var text = string.Join($"\n\n{new string('-', 80)}\n\n",
            ["Quillmarsh carries the work of others along, under these licences.", .. OfRuntime(), .. parts, OfFont()]);
        File.WriteAllText(Path.Combine(program, FileName), text.ReplaceLineEndings("\n") + "\n");
        return 0;
    }

    /// <summary>The packages that have files in the program, by their folders below that of all packages.</summary>
    private static IEnumerable<string> PackagesIn(string list) => JsonSource.Read(list, program =>
    {
        var used = program.GetProperty("targets").EnumerateObject()
            .SelectMany(target => target.Value.EnumerateObject())
            .Where(part => part.Value.EnumerateObject()
                .Any(files => files.Name is "runtime" or "native" or "runtimeTargets"))
            .Select(part => part.Name)
            .ToHashSet();
        return program.GetProperty("libraries").EnumerateObject()
            .Where(part => used.Contains(part.Name))
            .Where(part => part.Value.GetProperty("type").GetString() is "package" or "runtimepack")
            .Select(part => part.Name.Replace("runtimepack.", "").ToLowerInvariant())
            .ToList();
    });

    private static string OfPackage(string folder)
    {
        var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Descendants()
            .Where(element => !element.HasElements)
            .ToLookup(element => element.Name.LocalName, element => element.Value);
        var texts = Directory.GetFiles(folder).Where(IsLicence).Order(StringComparer.Ordinal);
        return string.Join('\n', [
            $"{about["id"].First()} {about["version"].First()}",
            about["copyright"].FirstOrDefault() ?? $"by {about["authors"].First()}",
            texts.Any() ? "" : $"{about["license"].First()}: {about["licenseUrl"].First()}",
            .. texts.Select(File.ReadAllText)]).Trim();
    }

    private static bool IsLicence(string file)
    {
        var name = Path.GetFileName(file).ToUpperInvariant();
        return name.StartsWith("LICEN") || name.Contains("NOTICE");
    }

    /// <summary>The program that starts the game comes from the build's own .NET.</summary>
    private static IEnumerable<string> OfRuntime() =>
        Directory.GetFiles(Path.GetDirectoryName(Environment.ProcessPath)!, "LICENSE.txt")
            .Select(file => ".NET\n\n" + File.ReadAllText(file).Trim());

    private static string OfFont()
    {
        using var font = Typefaces.Load(Typefaces.PathOf("ExtraBold"));
        var table = font.GetTableData(NameTable);
        var names = new Dictionary<int, string>();
        // a head of 6 bytes, then 12 for each text, which say among others its id, its length and where it starts
        int count = Number(2), texts = Number(4);
        for (var entry = 6; entry < 6 + 12 * count; entry += 12)
        {
            int id = Number(entry + 6), length = Number(entry + 8), start = texts + Number(entry + 10);
            names[id] = Encoding.BigEndianUnicode.GetString(table, start, length);
        }
        int[] told = [Family, Copyright, Trademark, Licence, LicenceAddress];
        return string.Join('\n', told.Select(names.GetValueOrDefault).OfType<string>());

        int Number(int at) => BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(at));
    }
}
