namespace Orvel;

/// <summary>A place for scripts to keep the screen that shows what was gained.</summary>
public static class UIGainAwards
{
    public static UILuaNode? Cur;

    static UIGainAwards() => StaticState.Register(() => Cur = null);
}
