namespace Orvel.Desktop;

/// <summary>The languages that the game can be played in.</summary>
static class Languages
{
    /// <summary>The content's own language, then those that it is translated into.</summary>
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

    /// <summary>
    /// Whether the language is packed. True for every name if there is no packed content at all, so that the game can
    /// report that instead.
    /// </summary>
    public static bool MayExist(string language) =>
        !GameEngine.IsPacked(GameEngine.FindContent()) || Packed().Contains(language);
}
