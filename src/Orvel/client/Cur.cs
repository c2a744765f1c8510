/*
 * Holds two static references, both null until something assigns them.
 */
namespace Orvel;

public static partial class Cur
{
    public static UILoadLevel? uiLL;
    public static LoadLevel_Intern? mLLData;
}
