namespace Orvel;

/// <summary>
/// A battle's camera that looks at the middle of all living characters, instead of following the hero.
/// </summary>
public sealed class BattleMainCamCtrl_TrackPlayersCenter : BattleMainCamCtrl
{
    /// <summary>The first character in the roster counts even when it is dead.</summary>
    public override bool GetLookAtPos(Vector3 vPosOld, out Vector3 pos)
    {
        pos = default;
        if (GameMode.PlayerMgr is not { Count: > 0 } roster)
            return false;
        if (roster.At(0).mPlayerObj is not { } first || !first.IsAlive())
            return false;

        var low = first.GetVisualRoot().Position;
        var high = low;
        for (int i = 1; i < roster.Count; i++)
        {
            if (roster.At(i).mPlayerObj is not { } pl || !pl.IsAlive() || pl.IsHPZero)
                continue;

            var at = pl.GetVisualRoot().Position;
            low = Vector3.Min(low, at);
            high = Vector3.Max(high, at);
        }
        pos = (low + high) / 2;
        return true;
    }
}
