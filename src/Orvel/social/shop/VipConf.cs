/*
 * Holds the id, name and description that VipConfig reads for a level.
 */
namespace Orvel;

/// <summary>One VIP level.</summary>
public sealed class VipConf
{
    public int m_vip_id;
    public string m_name = "";
    public string m_des = "";
}
