using System.Text;

namespace Orvel;

/// <summary>One entry of a rank list.</summary>
public sealed class RankItem(Entity.Variable? var)
{
    public Entity.Variable? var = var;

    /// <summary>Filled in once the player has been looked up; bots have none.</summary>
    public GameUser? usr;
    JsonValue? _jd;

    public int RankType => var?.Idx ?? 0;

    /// <summary>The rank, from 1; 0 without a record.</summary>
    public int RankOrder => var?.Val32 ?? 0;
    public long RankScore => var?.Val64 ?? 0;
    public long pid => var?.Pid ?? 0;
    public bool isBot => pid < ClientSettings.nBotIdxUpperBound;
    public int ServerId => JsonUtils.JsonToInt(Member("server"), 0);

    /// <summary>
    /// The text that the server keeps with the entry, decoded from Base64; null if there is none or it cannot be
    /// decoded.
    /// </summary>
    public string? ExtBuf
    {
        get
        {
            if (Member("data") is not { Text: { Length: > 0 } data })
                return null;

            try
            {
                return Encoding.UTF8.GetString(Convert.FromBase64String(data));
            }
            catch (FormatException e)
            {
                LogMgr.LogException(e);
                return null;
            }
        }
    }

    JsonValue? Member(string name)
    {
        _jd ??= JsonUtils.ParseString(var?.Val.ToStringUtf8());
        return _jd is { Kind: JsonKind.Object } && _jd.Has(name) ? _jd.Member(name) : null;
    }

    public List<ItemGroupRow>? CalculateRewardItemGroup() =>
        RankType != 0 && RankOrder >= 1
            ? ItemGroupConf.Instance.GetConfGroupForRankReward(EVENT_RANK_REWARD, RankType, RankOrder)
            : null;

    public List<ItemIdxNumPair> CalculateRewardItems() =>
        ItemGroupConf.Instance.GetRewardFromItemGroupList(CalculateRewardItemGroup());

    public override string ToString() => $"Type={RankType};Order={RankOrder};Score={RankScore}";
}
