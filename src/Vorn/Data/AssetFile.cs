namespace Vorn;

/// <summary>One stored file on its way to becoming an asset.</summary>
internal sealed class AssetFile
{
    /// <summary>The asset's name: the file name without folder and ending.</summary>
    internal required string Name { get; init; }

    /// <summary>Where the file is, for the log.</summary>
    internal required string Place { get; init; }
    internal required byte[] Bytes { get; init; }

    /// <summary>Finds the asset that "#name" refers to, in this file's bundle or folder.</summary>
    internal required Func<string, Type, EngineObject?> Beside { get; init; }

    /// <summary>
    /// The asset that a reference names: "#name" in this file's bundle or folder, "file.bytes#name" in another bundle,
    /// "!path" in the content folder. Null if there is none.
    /// </summary>
    internal EngineObject? Refer(string reference, Type kind)
    {
        if (reference.StartsWith('!'))
            return ContentFiles.Load(reference[1..], kind);

        int split = reference.IndexOf('#');
        if (split < 0)
            return null;

        string name = reference[(split + 1)..];
        return split == 0 ? Beside(name, kind) : Assets.OpenOther?.Invoke(reference[..split])?.Load(name, kind);
    }
}
