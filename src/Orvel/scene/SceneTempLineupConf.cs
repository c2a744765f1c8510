/*
 * Creates its instance on first use; once StaticState's callback drops it, the next Instatnce call
 * starts with an empty list.
 */
namespace Orvel;

public partial class SceneTempLineupConf
{
    static SceneTempLineupConf? _inst;

    static SceneTempLineupConf() => StaticState.Register(() => _inst = null);

    public static SceneTempLineupConf Instatnce() => _inst ??= new();

    public List<TempLineupBaseConf> m_TempLineupBaseConf = [];
}
