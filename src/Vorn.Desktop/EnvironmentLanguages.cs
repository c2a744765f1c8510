namespace Vorn.Desktop;

/// <summary>The languages that a Linux user prefers, by the variables that all programs there go by.</summary>
static class EnvironmentLanguages
{
    static readonly string[] localeVariables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>As "zh" or "de", the best first; none in the locale "C", where LANGUAGE does not count.</summary>
    public static string[] Read(Func<string, string?> variable)
    {
        string? locale = localeVariables.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value));
        if (locale is null or "C" or "POSIX")
            return [];

        string list = variable("LANGUAGE") is { Length: > 0 } languages ? languages : locale;
        return [.. list.Split(':').Select(name => name.Split('_', '.', '@')[0])];
    }
}
