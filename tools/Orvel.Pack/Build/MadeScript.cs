using System.Text;

namespace Orvel.Packing;

/// <summary>The script that is made of tables, so that scripts need not repeat them.</summary>
static class MadeScript
{
    public const string Name = "a10_ids.lua";

    const string Heroes = "server/Hero";

    /// <summary>The files that it is made of.</summary>
    public static readonly string[] Tables = ["ids.tsv", Heroes + ".tsv"];

    /// <summary>Defines "Id" and "Heroes".</summary>
    public static string Make(Sources sources)
    {
        var text = new StringBuilder(sources.Ids().ToLua());
        text.Append(
            "\n-- Made from server/Hero.tsv: those who can be played, in the order in which they join.\nHeroes = {\n"
        );
        foreach (var hero in sources.Table(Heroes))
        {
            string after = hero.Number("joins_after") == 0 ? "" : $", after = {hero["joins_after"]}";
            text.Append($"  {{class = {hero["cls"]}, weapon = {hero["weapon"]}{after}}},\n");
        }
        return text.Append("}\n").ToString();
    }
}
