/*
 * Holds a reference to one sprite, null until it is assigned.
 */
namespace Orvel;

public partial class AtlasCache
{
    public Sprite? mAtlasCache;
}
