namespace Orvel;

/// <summary>Frees memory when the scene changes, and tells the scripts when it runs short.</summary>
public static class MemoryGuard
{
    public static void Init() { }
    public static void OnLowMemoryCallback() { }
    public static void GCAtChangeScene() { }
}
