/*
 * Names without a number count on from the one above: move is 11, skilldefence 29 and dead 33, so
 * an insertion shifts its followers.
 */
namespace Orvel;

/// <summary>The numbers of a character's states.</summary>
public enum ePlayerState
{
    none = 0,
    stand = 10,
    move,
    movefast,
    groundlie,
    standup,
    born,
    pose,
    fall,
    pick,
    skill0 = 20,
    skill1,
    skill2,
    skill3,
    skill4,
    skill5,
    skill6,
    skill7,
    skill8,
    skilldefence,
    hurtback,
    hurtfly,
    hurtlie,
    dead,
    hurtgrab = 35,
    deadlie = 39,
}
