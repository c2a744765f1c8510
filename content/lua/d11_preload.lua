-- Loads what only scripts know of, behind the loading screen: reading a file during a battle would make it stutter.
-- Effects, sounds and enemies are listed in text/PreloadConf.txt. "bench/game frames LEG" names what is still missing.

-- Act groups that a hero takes on in the middle of a battle: carrying somebody, and holding the poker.
local BORROWED_ACTS = {101, 104}
local WEAPON_MODELS = {"poker"}
local ATLASES = {"Digits"}
-- Shown when the connection is lost for a moment.
local FORMS = {"UIDisconnectTip"}

BattleFeature("Preload")

function Preload:OnGetPreloadRes(list)
  for _, group in ipairs(BORROWED_ACTS) do
    PlayerActConfMgr.Instance:PreloadActConf(tostring(group), false)
    GameModePreload.PreloadActListByClass(list, group, false)
    list.lstHeroAnm:Add(tostring(group))
  end
  for _, model in ipairs(WEAPON_MODELS) do
    list.lstWeaponModel:Add(model)
  end
  for _, atlas in ipairs(ATLASES) do
    AtlasCache.Instance:GetAtlas(atlas)
  end
  for _, form in ipairs(FORMS) do
    UIFormRes.LoadBundle(form):Load(form, Node)
  end
end
