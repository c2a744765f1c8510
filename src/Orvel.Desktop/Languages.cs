namespace Orvel.Desktop;

/// <summary>What the game can speak.</summary>
static class Languages
{
    /// <summary>That of the content, then those into which it is translated.</summary>
    public static string[] Packed()
    {
        string bundle = Path.Combine(
            GameEngine.FindContent(),
            BundleUtils.sBundleDirInResources,
            LanguageDefs.BundleOf("")
        );
        var folder = new DirectoryInfo(Path.GetDirectoryName(bundle)!);
        string start = Path.GetFileName(bundle);
        FileInfo[] translations = folder.Exists ? folder.GetFiles(start + "*.bytes") : [];
        return
        [
            Game.Chinese,
            .. translations.Select(file => Path.GetFileNameWithoutExtension(file.Name)[start.Length..]).Order(),
        ];
    }

    /// <summary>Before anything is packed each may exist; then the game names the missing content.</summary>
    public static bool MayExist(string language) =>
        !GameEngine.IsPacked(GameEngine.FindContent()) || Packed().Contains(language);
}
