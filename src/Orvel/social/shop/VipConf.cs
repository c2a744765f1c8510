using Vorn.Lua;

namespace Orvel;

/// <summary>One VIP level.</summary>
[Script]
public sealed class VipConf
{
    public int m_vip_id;
    public string m_name = "", m_des = "";
}
