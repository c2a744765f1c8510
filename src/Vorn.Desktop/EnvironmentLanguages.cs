namespace Vorn.Desktop;

/// <summary>Finds the languages that a Linux user prefers, by the usual environment variables.</summary>
static class EnvironmentLanguages
{
    static readonly string[] localeVariables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>
    /// Languages such as "zh" or "de", the best first. None in the locale "C", where LANGUAGE is ignored.
    /// </summary>
    public static string[] Read(Func<string, string?> variable)
    {
        string? locale = localeVariables.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value));
        if (locale is null or "C" or "POSIX")
            return [];

        string list = variable("LANGUAGE") is { Length: > 0 } languages ? languages : locale;
        return [.. list.Split(':').Select(name => name.Split('_', '.', '@')[0])];
    }
}
