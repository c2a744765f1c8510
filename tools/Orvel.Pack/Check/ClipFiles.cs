using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Orvel.Packing;

/// <summary>
/// Reports clip files with several actions, if none of these has the file's name: then the game plays only the first.
/// </summary>
sealed class ClipFiles(Sources sources, Problems problems)
{
    const string Folders = PlayerResMgr.BUNDLE_DIR + PlayerAnmClipResMgr.CLIPS_BUNDLE_FILE_PREFIX;

    public void Run()
    {
        foreach (string file in sources.Files("player", "*.glb"))
            if (file.StartsWith(Folders))
                Check(file);
    }

    void Check(string file)
    {
        string[] actions = Actions(file);
        if (actions.Length > 1 && !actions.Contains(Path.GetFileNameWithoutExtension(file)))
            problems.Add(
                file,
                $"only \"{actions[0]}\" plays, the first of its {actions.Length} actions: give each a file of its own"
            );
    }

    string[] Actions(string file)
    {
        try
        {
            var model = ModelRoot.ParseGLB(sources.Bytes(file), new ReadSettings { Validation = ValidationMode.Skip });
            return [.. model.LogicalAnimations.Select(action => action.Name)];
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return []; // loading the packed file has reported what is wrong
        }
    }
}
