namespace Orvel;

// Analytics: each record goes out with the stage and the player's A/B test group.
public sealed partial class PlatformTolva_Android_lumet
{
    const int Groups = 4;

    public void SetTrackData(FunctionParamSet fps)
    {
        string name = fps.GetS("event");
        if (name == "")
            return;

        var json = Begin();
        foreach (var pair in fps.lstParam)
            switch (pair.value)
            {
                case int number:
                    json.Name(pair.name).Value(number);
                    break;
                case long number:
                    json.Name(pair.name).Value(number);
                    break;
                case double or string:
                    json.Name(pair.name).Value(pair.ToString());
                    break;
            }
        string text = json.End().ToString();
        PlatformInterface.OutputMsg($"PlatformTOlva Track:{text} -----:---- {name}");
        CallMethod("SetTrackData", name, text);
    }

    /// <summary>The members that every record has.</summary>
    public JsonValue GetCommonInfo() => JsonValue.Parse(Begin().End().ToString())!;

    static JsonWriter Begin()
    {
        int stage = Stage();
        var json = new JsonWriter().Object();
        json.Name("level").Value(stage);
        json.Name("level_name").Value(stage);
        json.Name("ABT").Value(Group());
        return json;
    }

    /// <summary>
    /// The A/B test group, from 1 to <see cref="Groups"/>; picked at random once and kept in the settings.
    /// </summary>
    static int Group()
    {
        int group = Settings.Get("ABT", 0);
        if (group != 0)
            return group;

        group = Rng.Range(1, Groups + 1);
        Settings.Set("ABT", group);
        return group;
    }

    /// <summary>
    /// The number of the last entered stage within its chapter, from 1. It is 1, too, if there is no such stage or
    /// chapter.
    /// </summary>
    static int Stage() =>
        GameContext.mClient?.mChapterRun is { mBattleSave: { } save, mChapConf: { } chapter }
            ? save.Lastscene - chapter.chconf.startscene + 1
            : 1;
}
