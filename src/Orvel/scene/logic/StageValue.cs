namespace Orvel;

/// <summary>
/// What a text or a number in a stage's logic stands for. The packer checks the values accordingly, so that a typo does
/// not leave the stage waiting for ever.
/// </summary>
public enum StageValue
{
    /// <summary>A note, a text for players, options, Lua, or nothing at all.</summary>
    Any,

    /// <summary>A number without a fraction; empty is 0 or a default.</summary>
    WholeNumber,

    /// <summary>Any number; empty is 0 or a default.</summary>
    Number,

    /// <summary>"1" is on; "0" and empty are off.</summary>
    Flag,

    /// <summary>A position as <see cref="BLLContainer.GetPosByPosParam"/> reads it, or empty.</summary>
    Place,

    /// <summary>The serial of an NPC, or 0 for the player's hero.</summary>
    Character,

    /// <summary>Serials of NPCs, separated by commas.</summary>
    Serials,

    /// <summary>A row of "RoleNPC".</summary>
    Npc,

    /// <summary>The number of a group of NPCs.</summary>
    Group,

    /// <summary>The name of a <see cref="SceneZone"/>.</summary>
    Zone,

    /// <summary>The name of a <see cref="SceneTriggerZone"/>.</summary>
    TriggerZone,

    /// <summary>What a new <see cref="SceneTriggerZone"/> detects: "NPC", "Ally", or the hero if empty.</summary>
    ZoneTarget,

    /// <summary>The name of a <see cref="GameSceneNPCPlacementContainer"/>'s node.</summary>
    Placements,

    /// <summary>The name of a <see cref="BLLTrigger"/>'s node.</summary>
    Trigger,

    /// <summary>A <see cref="ClientDef.SceneEvent"/>, or an event of the stage's own.</summary>
    Event,

    /// <summary>The index of a <see cref="SceneWayPoint"/> of the stage, from 0.</summary>
    WayPoint,

    /// <summary>The index of a <see cref="SceneSectionZone"/> among the sections, from 0.</summary>
    Section,

    /// <summary>The name of a node in the stage.</summary>
    Part,

    /// <summary>An animation state or a clip of a node in the stage.</summary>
    Animation,

    /// <summary>An act; 0 or empty for none.</summary>
    Act,

    ActGroup,

    /// <summary>The model of a weapon.</summary>
    Weapon,

    /// <summary>An AI, or empty for none.</summary>
    Brain,

    /// <summary>A kind of motion that <see cref="PlayerStateActMotionCreator"/> knows, or empty.</summary>
    Motion,

    UstateId,

    /// <summary>An effect, or empty for none.</summary>
    Effect,

    /// <summary>A sound event.</summary>
    Sound,

    /// <summary>A piece of music, or empty for none.</summary>
    Song,

    /// <summary>The number of a story of "DialogChainScript".</summary>
    Story,

    /// <summary>A row of "EncounterBase"; 0 picks one at random.</summary>
    Encounter,

    /// <summary>A row of "BattleUsableItemBase".</summary>
    UsableItem,
}
