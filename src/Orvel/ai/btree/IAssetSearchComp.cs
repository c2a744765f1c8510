using Vorn.Lua;

namespace Orvel;

/// <summary>Content with lines that can be searched.</summary>
[NotForScripts]
public interface IAssetSearchComp
{
    List<KeyValuePair<string, IAssetSearchCompContentLine>> GetSearchableLines();
}
