namespace Orvel.Showcase;

/// <summary>A start with a save, but with neither the settings nor their copy.</summary>
sealed class LostSettingsLeg : TownLeg
{
    public override void Prepare(ShowOptions options) =>
        File.WriteAllText(
            Path.Combine(options.Data, "standin.json"),
            """{"version":1,"next_id":7000050,"accounts":{}}"""
        );

    public override IEnumerable<object> Play()
    {
        yield return Reads("UILogin/Info", "设置文件读不出来，已恢复默认。本机的进度不受影响。");
        yield return Shown("UILogin/Start");
        yield return WideAndNarrow("told");
    }
}
