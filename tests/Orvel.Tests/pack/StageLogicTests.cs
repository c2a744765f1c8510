/*
 * Runs the check of stage logic over a stage named "yard", first with a valid value and then with
 * a typo in it. Check writes the stage around the given components of the node "wave", runs the
 * check and compares the complaints. The constructor writes the tables, effect and script that the
 * valid values refer to, so a new case may need an entry there or in the stage.
 */
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>
/// The packer reports typos in the logic of a stage. In the game, such a stage might just stand still.
/// </summary>
public sealed class StageLogicTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvel-stage-").FullName;
    /// <summary>
    /// One list serves all calls of Check within a test and keeps growing; xUnit makes a new
    /// instance for each case.
    /// </summary>
    readonly Problems problems = new();

    public StageLogicTests()
    {
        Write("text/Ustate.xml", "<Ustates><Ustate id=\"476\"/></Ustates>");
        Write("table/SceneNPC.tsv", "serial\tnpcidx\n101\t2010\n");
        Write("effect/hit/spark.node.json", "{}");
        // The script supplies group 7, by way of the local BOSS, and the event 4711. Both are
        // valid in the trigger cases below although no table lists them.
        Write(
            "lua/a.lua",
            "local BOSS = 7\nbattle:SpawnSceneNPCInstance(101, BOSS, place, 0, nil)\nbattle:Raise(4711)"
        );
    }

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string file, string text) => Files.Write(Path.Combine(folder, file), Encoding.UTF8.GetBytes(text));

    [Theory]
    [InlineData("enable_scene_zone", "gate", "gat", "zone")]
    [InlineData("spawn_npcplacements", "guards", "gate", "placements")]
    [InlineData("trigger_run", "wave", "wafe", "trigger")]
    [InlineData("add_ustate", "101, 476, 5, 1", "101, 467, 5, 1", "ustate id")]
    [InlineData("add_ustate", "0, 476, 5.5, 1", "0, 476, 5x, 1", "number")]
    [InlineData("wait", "400", "4x", "whole number")]
    [InlineData("hold_logic", "1", "on", "flag")]
    [InlineData("set_face", "101, 90", "102, 90", "character")]
    [InlineData("player_setpos", "0, Zone:gate", "0, Zone:gat", "place")]
    [InlineData("player_setpos", "0, Player:101", "0, Player:x", "place")]
    [InlineData("spawn_effect", "hit/spark, 1;0;2", "hit/sparks, 1;0;2", "effect")]
    [InlineData("spawn_effect", "hit/spark, 1;0;2", "hit/spark, 1;2", "place")]
    [InlineData("scene_hide_part", "bridge", "brigde", "part")]
    [InlineData("kill_group", "2", "3", "group")]
    public void A_typo_in_an_instruction_is_named(string type, string right, string wrong, string kind)
    {
        // The valid form must come first: the second call expects a single line in the whole list,
        // so anything left by the first would fail it.
        Check(Instruction(right), "");
        Check(Instruction(wrong), $"is no {kind}");

        // Within a parameter a semicolon stands for a comma.
        string Instruction(string parameters)
        {
            // Turns "hit/spark, 1;0;2" into the two JSON strings "hit/spark" and "1,0,2". A comma
            // with a blank after it parts two parameters.
            string list = $"\"{parameters.Replace(", ", "\", \"").Replace(';', ',')}\"";
            return $$"""
                { "type": "BLLTrigger", "eTriggerType": "always" },
                { "type": "BLLInstructionComp", "lstInstruction": [ { "eType": "{{type}}", "arParams": [{{list}}] } ] }
                """;
        }
    }

    /// <summary>
    /// The values are raw JSON, so texts bring their own quotes and numbers have none. "spawn" does
    /// exist in the stage, but as a spawn zone, so the kind of zone must be checked too. Way points
    /// and sections count from 0: the stage has one of each, so 1 is already too many.
    /// </summary>
    [Theory]
    [InlineData("enter_trigger_section", "sParams", "\"gate\"", "\"gat\"", "trigger zone")]
    [InlineData("enter_trigger_section", "sParams", "\"gate\"", "\"spawn\"", "trigger zone")]
    [InlineData("execute_end", "sParams", "\"wave\"", "\"\"", "trigger")]
    [InlineData("npc_group_clear", "nSceneEventParam", "2", "3", "group")]
    [InlineData("npc_group_clear", "nSceneEventParam", "7", "70", "group")]
    [InlineData("scene_event", "eSceneEvent", "4711", "471", "event")]
    [InlineData("player_hpr", "nID", "101", "102", "character")]
    [InlineData("arrive_waypoint", "nID", "0", "1", "way point")]
    [InlineData("enter_section", "nID", "0", "1", "section")]
    public void A_typo_in_a_trigger_is_named(string type, string field, string right, string wrong, string kind)
    {
        Check(Trigger(right), "");
        Check(Trigger(wrong), $"is no {kind}");

        string Trigger(string value) =>
            $$"""{ "type": "BLLTrigger", "eTriggerType": "{{type}}", "{{field}}": {{value}} }""";
    }

    [Fact]
    public void A_parameter_too_many_is_named()
    {
        // The empty text counts as a parameter as well, hence 2.
        Check(
            """{ "type": "BLLInstructionComp", "lstInstruction": [ { "eType": "result_calc", "arParams": ["", "1"] } ] }""",
            "it takes 0 parameters, not 2"
        );
    }

    /// <param name="logic">The components of the trigger "wave".</param>
    /// <param name="complaint">What its one fault ends with; empty for none.</param>
    void Check(string logic, string complaint)
    {
        // Each call overwrites the stage of the one before.
        Write(
            "stage/yard/yard.node.json",
            $$"""
            { "name": "yard", "nodes": [
              { "name": "gate", "components": [ { "type": "SceneTriggerZone" } ] },
              { "name": "spawn", "components": [ { "type": "SceneSpawnZone" } ] },
              { "name": "street", "components": [ { "type": "SceneSectionZoneRect" } ] },
              { "name": "way", "components": [ { "type": "SceneWayPoint" } ] },
              { "name": "guards", "components": [ { "type": "GameSceneNPCPlacementContainer", "lstPlacement": [
                { "nSceneNPCIdx": 101, "group": 2 } ] } ] },
              { "name": "wave", "components": [ {{logic}} ] } ] }
            """
        );
        using var engine = new Engine(new EngineOptions());
        var packed = new Packed();
        // The part that "scene_hide_part" may name is known from the packed scene, not from the
        // stage's own nodes.
        packed.AddParts("scene/yard", new Node("bridge"));
        // Compared with the count after the run, this shows that the run itself added nothing.
        int before = problems.Count;
        new StageLogic(new Sources(folder), problems, packed).Run();
        if (complaint == "")
            Assert.Equal(before, problems.Count);
        else
        {
            // The list holds all lines since the test began, so one typo must lead to exactly one
            // complaint, without others in its wake.
            string line = Assert.Single(problems.Lines);
            Assert.StartsWith("stage/yard/yard.node.json: wave", line);
            Assert.EndsWith(complaint, line);
        }
    }
}
