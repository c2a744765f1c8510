using System.Text;

namespace Orvel.Packing;

/// <summary>Makes the script that gives Lua the ids and heroes of the tables, so that no script repeats them.</summary>
static class MadeScript
{
    public const string Name = "a10_ids.lua";

    public const string Ids = "ids.tsv";
    const string Heroes = "server/Hero.tsv";

    /// <summary>The tables that the script is made from.</summary>
    public static readonly string[] Tables = [Ids, Heroes];

    /// <summary>Returns the script. It defines "Id" and "Heroes".</summary>
    /// <param name="sources">The sources with the tables.</param>
    /// <param name="tell">Called with the fault of each broken row of <see cref="Ids"/>, which is then skipped.</param>
    public static string Make(Sources sources, Action<string>? tell = null)
    {
        var text = new StringBuilder(IdList.Read(sources.Text(Ids), tell ?? (_ => { })).ToLua());
        text.Append(
            "\n-- Made from server/Hero.tsv: those who can be played, in the order in which they join.\nHeroes = {\n"
        );
        foreach (var hero in HeroesIn(sources))
        {
            string after = hero.JoinsAfter == 0 ? "" : $", after = {hero.JoinsAfter}";
            text.Append($"  {{class = {hero.Cls}, weapon = {hero.Weapon}{after}}},\n");
        }
        return text.Append("}\n").ToString();
    }

    /// <summary>
    /// The same heroes as on the server. Broken rows are not reported here, but when the server's table is packed.
    /// </summary>
    static IEnumerable<StandIn.Own.Hero.Types.Item> HeroesIn(Sources sources) =>
        sources.Has(Heroes) && ServerTable.Read("Hero", sources.Text(Heroes), _ => { }) is StandIn.Own.Hero table
            ? table.Item
            : [];
}
