using System.Xml.Linq;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

// Acts that a fighter's group lacks. The game then plays those of the common group, whose clips may be for other bones.
sealed partial class PlayedClips
{
    const string Placements = "table/SceneNPC";

    /// <summary>Somebody who can be hurt.</summary>
    /// <param name="Model">The name of his model.</param>
    /// <param name="IsHero">Whether he is a hero, and no NPC.</param>
    /// <param name="IsBoss">Whether he is a boss.</param>
    /// <param name="Resistance">As in the tables.</param>
    readonly record struct Fighter(string Model, bool IsHero, bool IsBoss, string Resistance)
    {
        bool CanBeThrown => !Resists("bati") && !Resists("nohitfly");

        bool Resists(string what) => Resistance.Contains(what, StringComparison.Ordinal);

        /// <summary>Whether he comes to play an act of the common group, by himself or because others force him.</summary>
        public bool ComesToPlay(int act) =>
            act switch
            {
                ActIds.Stand or ActIds.Walk => true,
                ActIds.DieAsBoss => IsHero || IsBoss,
                ActIds.DieInPlace => !IsHero && !IsBoss,
                ActIds.Carried or ActIds.PutDown => !IsHero && !IsBoss && !Resists("nograb"),
                _ => (ePlayerState)PlayerDef.StateParamToState(act) switch
                {
                    ePlayerState.hurtback => !Resists("bati"),
                    ePlayerState.hurtfly or ePlayerState.hurtlie => CanBeThrown,
                    ePlayerState.groundlie or ePlayerState.standup => CanBeThrown,
                    ePlayerState.hurtgrab or ePlayerState.skill7 => IsHero,
                    ePlayerState.dead or ePlayerState.deadlie => true,
                    _ => false,
                },
            };
    }

    /// <summary>
    /// Names the acts that the group has to have of its own, since the common ones would leave a fighter stiff.
    /// </summary>
    void MissingActs(string file, string group)
    {
        string[] own = [.. sources.Acts(group).Elements("Anm").Select(IdOf)];
        XElement[] others = [.. sources.Acts(Rules.CommonGroup).Elements("Anm").Where(act => !own.Contains(IdOf(act)))];
        foreach (var fighters in FightersOf(group, own.Contains(Rules.DeadAct)).GroupBy(fighter => fighter.Model))
        {
            string[] missing =
            [
                .. others
                    .Where(act => act.Descendants().Any(part => IsForOtherBones(ClipOf(part), fighters.Key)))
                    .Select(IdOf)
                    .Where(id => fighters.Any(fighter => fighter.ComesToPlay((int)Number(id)))),
            ];
            problems.Need(
                missing.Length == 0,
                file,
                $"needs acts of its own for {string.Join(", ", missing)}: "
                    + $"those of group {Rules.CommonGroup} move no bone of model {fighters.Key}"
            );
        }
    }

    static string IdOf(XElement act) => (string?)act.Attribute("id") ?? "";

    /// <param name="group">The act group.</param>
    /// <param name="canDie">
    /// Whether it has an act for the dead. Without one, its NPCs count as people whom nobody hurts.
    /// </param>
    IEnumerable<Fighter> FightersOf(string group, bool canDie)
    {
        if (sources.Find("server/Hero", "cls", group) != null)
            yield return new(group + "1", IsHero: true, IsBoss: false, "");
        if (!canDie)
            yield break;

        foreach (Row npc in sources.Table("table/RoleNPC").Where(row => row["actid"] == group))
        {
            if (npc["stype"] == "sceneobj")
                continue;

            var fighter = new Fighter(npc["model"], false, npc["title"] == NpcType.Boss, npc["resistance"]);
            Row[] placed = [.. sources.Table(Placements).Where(row => row["npcidx"] == npc["idx"])];
            if (placed.Length == 0)
                yield return fighter;
            foreach (Row row in placed)
                yield return fighter with
                {
                    Resistance = $"{fighter.Resistance},{row["resistance"]}",
                };
        }
    }
}
