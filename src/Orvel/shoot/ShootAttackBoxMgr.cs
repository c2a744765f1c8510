namespace Orvel;

/// <summary>The live attack boxes of one projectile, used again and again.</summary>
public sealed class ShootAttackBoxMgr : Component
{
    public ShootObj? mShootObj;
    ShootAttackBox[] arAttBox = [];
    /// <summary>What SetCurAttackBox works on.</summary>
    ShootAttackBoxConf?[] arConfCache = [];

    protected override void OnCreated()
    {
        mShootObj = Node.Get<ShootObj>();
        arConfCache = new ShootAttackBoxConf?[ClientSettings.nMaxAttackBoxPerPlayer];
        arAttBox = new ShootAttackBox[arConfCache.Length];
        for (int i = 0; i < arAttBox.Length; i++)
        {
            var box = arAttBox[i] = Node.Add<ShootAttackBox>();
            box.mShoot = mShootObj;
            box.DoInit(new() { bIsActiveCollider = true, sTag = "", compOwner = mShootObj });
        }
    }

    /// <summary>It hits nobody any more.</summary>
    public void Release()
    {
        foreach (var box in arAttBox) box.Release();
        arAttBox = [];
    }

    /// <summary>A record that stays keeps its box, and with it the memory of whom it touches; a new one gets a free box, if there is any.</summary>
    public void SetCurAttackBox(ShootAttackBoxConf?[] arConf, int nCount)
    {
        var waiting = arConfCache.AsSpan();
        waiting.Clear();
        arConf.AsSpan(0, Math.Min(nCount, waiting.Length)).CopyTo(waiting);
        foreach (var box in arAttBox)
        {
            if (!box.bEnableCol) continue;
            int at = waiting.IndexOf(box.mConf);
            if (at < 0) box.SetEnabled(false);
            else waiting[at] = null;
        }
        foreach (var conf in waiting)
        {
            if (conf == null || Array.Find(arAttBox, static box => !box.bEnableCol) is not { } free) continue;
            free.SetConfig(conf);
            free.SetEnabled(true);
        }
    }
}
