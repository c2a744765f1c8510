using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>Reports states of projectiles that never end, or that lead to a state that does not exist.</summary>
sealed class Projectiles(Sources sources, Problems problems)
{
    const string Shoots = "text/ShootConf.xml";

    public void Run()
    {
        foreach (XElement shoot in sources.Xml(Shoots).Descendants("Shoot"))
        {
            string id = Text(shoot, "id");
            foreach (XElement moment in shoot.Elements("State").Elements())
                End(id, moment);
            Changes(id, shoot);
        }
    }

    /// <summary>Reports a "destroy" that does nothing, and a "TimeEnd" that would come again in each step.</summary>
    void End(string id, XElement moment)
    {
        string name = moment.Name.LocalName;
        var actions = moment.Descendants("Action").Select(action => Text(action, "type")).ToHashSet();
        if (name is "HitPlayer" or "TimeTrigger" && actions.Contains("destroy"))
            problems.Add(Shoots, $"{id}: destroy does nothing in {name}");
        bool leaves = actions.Overlaps(["destroy", "state"]) || moment.Descendants("ScriptCall").Any();
        if (name == "TimeEnd" && !leaves)
            problems.Add(Shoots, $"{id}: without an Action, destroy or state, its TimeEnd comes again in each step");
    }

    /// <summary>Reports a switch to a state that the projectile does not have: it would vanish at once.</summary>
    void Changes(string id, XElement shoot)
    {
        var changes = shoot.Descendants("Action").Where(action => Text(action, "type") == "state");
        foreach (string state in changes.Select(StateOf).Except(shoot.Descendants("State").Select(StateOf)))
            problems.Add(Shoots, $"{id}: there is no state {state}");
    }

    static string StateOf(XElement at) => (string?)at.Attribute("id") ?? "0";

    static string Text(XElement at, string name) => (string?)at.Attribute(name) ?? "";
}
