/*
 * Registers the readers that turn ".clip.json" and ".states.json" files into clips and state
 * tables, where a table's clip references are looked up through its own file.
 */
namespace Vorn;

internal static partial class AssetKinds
{
    static partial void AddAnimation()
    {
        Add<Clip>(".clip.json", file => ClipReader.ReadClip(TextOf(file), file.Name, file.Place), true);
        Add<AnimatorStates>(
            ".states.json",
            file => ClipReader.ReadStates(TextOf(file), file.Name, reference => ClipOf(file, reference), file.Place)
        );
    }

    /// <summary>
    /// A reference that yields no clip is reported and gives null, so the table still loads with a
    /// clipless state.
    /// </summary>
    static Clip? ClipOf(AssetFile file, string reference)
    {
        var clip = file.Refer(reference, typeof(Clip)) as Clip;
        if (clip == null)
            Report.Error($"{file.Place}: there is no clip {reference}");
        return clip;
    }

    static string TextOf(AssetFile file) => new TextAsset(file.Name, file.Bytes).Text;
}
