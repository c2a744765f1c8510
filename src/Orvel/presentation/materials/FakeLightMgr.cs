namespace Orvel;

/// <summary>Keeps the scene's fake lights, and computes how they light a renderer.</summary>
public sealed class FakeLightMgr : Singleton<FakeLightMgr>
{
    const float Farthest = 1e8f;

    public FakeLight? mGlobalLight;
    public readonly List<FakeLight> lstDynLights = [];

    /// <summary>The direction of the light in a scene without a global light.</summary>
    public Vector3 vDefaultGlobalLightDir = new(-2, 0, 0.5f);
    public Color clDefaultShade = Color.White;

    public void RegLight(FakeLight l)
    {
        if (l.eType == FakeLight.eLightType.global)
        {
            if (!mGlobalLight.IsAlive() || l.fLightStr > mGlobalLight.fLightStr)
                mGlobalLight = l;
        }
        else if (!lstDynLights.Contains(l))
            lstDynLights.Add(l);
    }

    /// <summary>
    /// Forgets a light. If it was the global light, there is no global light until another is registered.
    /// </summary>
    public void UnregLight(FakeLight l)
    {
        if (mGlobalLight == l)
            mGlobalLight = null;
        lstDynLights.Remove(l);
    }

    public void RefreshFakeLightListFromScene()
    {
        mGlobalLight = null;
        lstDynLights.Clear();
        var all = new List<FakeLight>();
        Scenes.All(all);
        foreach (var light in all)
            if (light.IsLive)
                RegLight(light);
    }

    public void Release() => lstDynLights.Clear();

    public void Clear() => lstDynLights.Clear();

    /// <summary>The nearest area light whose range reaches the position; null when none does.</summary>
    public FakeLight? GetNearestDynLight(Vector3 pos, out float dist)
    {
        FakeLight? nearest = null;
        float best = Farthest;
        for (int i = 0; i < lstDynLights.Count; i++)
        {
            var light = lstDynLights[i];
            if (!light.IsAlive() || !light.IsLive)
                continue;

            float away = Vector3.DistanceSquared(pos, light.Node.Position);
            if (away < best && away < light.fRange * light.fRange)
            {
                nearest = light;
                best = away;
            }
        }
        dist = nearest == null ? 0 : MathF.Sqrt(best);
        return nearest;
    }

    /// <summary>The global light blended with the nearest area light. The direction is not of unit length.</summary>
    public void GetLightingByRenderer(Renderer? rnd, out Vector3 vDir, out Color cl, out Color clShade)
    {
        FakeLight? global = mGlobalLight.IsAlive() ? mGlobalLight : null;
        vDir = global?.Node.Forward ?? vDefaultGlobalLightDir;
        cl = global?.clLight ?? Color.White;
        clShade = global?.clShade ?? clDefaultShade;
        if (!rnd.IsAlive())
            return;

        var at = rnd.Node.Position;
        if (GetNearestDynLight(at, out float dist) is not { } near)
            return;

        float t = Math.Clamp(near.fLightStr * (1 - dist / near.fRange), 0, 1);
        cl = Color.Lerp(cl, near.clLight, t);
        clShade = Color.Lerp(clShade, near.clShade, t);
        var nearDir = near.eType == FakeLight.eLightType.area_dir ? near.Node.Forward : at - near.Node.Position;
        vDir = Num.Lerp(vDir, nearDir, t);
    }
}
