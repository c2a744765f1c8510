/*
 * Checks which languages are read from the environment, and in what order, by handing
 * EnvironmentLanguages.Read a lookup over made-up variables.
 */
using Vorn.Desktop;

namespace Orvel.PlayTests;

public class LanguageTests
{
    [Theory]
    [InlineData("LANG=zh_CN.UTF-8", "zh")]
    [InlineData("LANG=zh_CN.UTF-8 LC_MESSAGES=de_DE", "de")]
    [InlineData("LANG=zh_CN.UTF-8 LC_MESSAGES=de_DE LC_ALL=en_GB.UTF-8", "en")]
    [InlineData("LANG=en_US.UTF-8 LANGUAGE=de:zh_CN:en", "de zh en")]
    [InlineData("LANG=zh_CN.UTF-8 LC_ALL=C LANGUAGE=zh", "")]
    [InlineData("LANGUAGE=zh", "")]
    [InlineData("LANG=zh_CN.UTF-8 LC_ALL= LANGUAGE=", "zh")]
    public void The_environment_tells_the_language_in_the_usual_order(string variables, string languages)
    {
        // "LC_ALL=" splits into a name and an empty string, so a variable that is set but empty
        // differs from an absent one, which gives null.
        var set = variables.Split(' ').Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        Assert.Equal(languages, string.Join(' ', EnvironmentLanguages.Read(set.GetValueOrDefault)));
    }
}
