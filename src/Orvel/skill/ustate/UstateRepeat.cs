namespace Orvel;

/// <summary>
/// What happens when a character is given a ustate that it already has: the values of
/// <see cref="UstateConfig.nAddReplaceType"/>. Unless a rule says otherwise, the ustate starts again with the new
/// strength and duration.
/// </summary>
enum UstateRepeat
{
    /// <summary>The stacks add up, to <see cref="UstateConfig.nMaxOverlap"/> at most.</summary>
    Stack,

    /// <summary>The stacks add up, and the clock runs on.</summary>
    StackKeepClock,

    /// <summary>Nothing changes.</summary>
    Ignore,

    /// <summary>The strengths add up, in one stack.</summary>
    Strengthen,

    /// <summary>The strengths add up, and the clock runs on.</summary>
    StrengthenKeepClock,

    /// <summary>The stacks add up, and the time that has passed is added to the new duration.</summary>
    StackProlong,

    /// <summary>The strengths add up, and the time that has passed is added to the new duration.</summary>
    StrengthenProlong,

    /// <summary>The new ustate replaces the old one only if it lasts longer than what is left of the old one.</summary>
    ReplaceIfLonger,
}
