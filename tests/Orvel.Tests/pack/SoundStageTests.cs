/*
 * Writes a stage with one trigger and one instruction, runs the check of stage logic over it and
 * expects no problem. The cases are spellings that look odd but are valid, such as negative
 * groups, numbers in place of names and places with blanks or exponents. The tables and the Lua
 * file written beside the stage supply the characters, groups and events that the cases refer to.
 */
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The packer has nothing to say against a stage's logic that the game understands.</summary>
public sealed class SoundStageTests : IDisposable
{
    /// <summary>
    /// Pieces of JSON without braces, so that a case can add further fields before they go into the
    /// trigger's object.
    /// </summary>
    const string Start = "\"eTriggerType\": \"scene_event\"";
    const string OwnEvent = Start + ", \"eSceneEvent\": 4711";

    readonly string folder = Directory.CreateTempSubdirectory("orvel-sound-stage-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Write(string file, string text) => Files.Write(Path.Combine(folder, file), Encoding.UTF8.GetBytes(text));

    [Theory]
    [InlineData(Start, """ "eType": "kill_group" """)]
    [InlineData(Start, """ "eType": "kill_group", "arParams": ["-2"] """)]
    [InlineData(Start, """ "eType": 42, "arParams": ["400"] """)]
    [InlineData(Start, """ "eType": "enable_scene_zone", "arParams": ["大门"] """)]
    [InlineData(Start, """ "eType": "player_setpos", "arParams": ["0", " 1, -2.5, 1e1"] """)]
    [InlineData(Start, """ "eType": "player_ai", "arParams": ["0", "PlayerAI_SelfPVE1"] """)]
    [InlineData(OwnEvent, """ "eType": "script", "arParams": ["Battle.Cur:InvokeSceneEvent(4711, 0)"] """)]
    [InlineData(OwnEvent, """ "eType": "hold_logic", "arParams": ["1", "EndOnInput=1;EndOnInputEvent=4711"] """)]
    [InlineData(Start + ", \"eSceneEvent\": 4712", """ "eType": "result_calc" """)]
    [InlineData("\"eTriggerType\": \"npc_group_clear\", \"nSceneEventParam\": 8", """ "eType": "result_calc" """)]
    [InlineData(
        "\"eTriggerType\": \"npc_group_clear\", \"nSceneEventParam\": 9",
        """ "eType": "script", "arParams": ["Battle.Cur:SpawnSceneNPCInstance(101, 9, place, 0, nil)"] """
    )]
    public void Stage_logic_that_the_game_understands_is_no_fault(string trigger, string instruction)
    {
        Write("text/Ustate.xml", "<Ustates/>");
        Write("table/SceneNPC.tsv", "serial\tnpcidx\n101\t2010\n");
        // The 4712 in this row is what makes the case with that event valid. 4711 is not in the
        // table: the instructions of those cases name it themselves.
        Write("table/SceneEvent.tsv", "chime\t1001\t#EVENT_SCENE_START\t0\t200\t4712\t0\t\n");
        // This spawns group 8, for the case that waits until group 8 is cleared. Group 9 comes
        // from the script in its own case.
        Write("lua/a.lua", "battle:SpawnNPC(2010, 8, 1, place, 0, nil)");
        // With two dollar signs only double braces are filled in, and single ones stay JSON. The
        // second placement has the group -2, which one of the cases kills.
        Write(
            "stage/yard/yard.node.json",
            $$"""
            { "name": "yard", "nodes": [
              { "name": "大门", "components": [ { "type": "SceneTriggerZone" } ] },
              { "name": "guards", "components": [ { "type": "GameSceneNPCPlacementContainer", "lstPlacement": [
                { "nSceneNPCIdx": 101 }, { "nSceneNPCIdx": 101, "group": -2 } ] } ] },
              { "name": "wave", "components": [
                { "type": "BLLTrigger", {{trigger}} },
                { "type": "BLLInstructionComp", "lstInstruction": [ { {{instruction}} } ] } ] } ] }
            """
        );
        using var engine = new Engine(new EngineOptions());
        var problems = new Problems();
        new StageLogic(new Sources(folder), problems, new Packed()).Run();
        Assert.Empty(problems.Lines);
    }
}
