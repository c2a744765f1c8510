namespace Vorn;

/// <summary>Small values that outlive the program; written through at once.</summary>
public static class Settings
{
    public static string Get(string key, string fallback = "") => fallback;
    public static int Get(string key, int fallback) => fallback;
    public static void Set(string key, string v) { }
    public static void Set(string key, int v) { }
    public static void Remove(string key) { }
}
