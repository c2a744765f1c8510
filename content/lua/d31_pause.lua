-- The pause form: the battle waits while it is open. What the player sets here is kept across starts of the game.

-- The values that the button of each input setting goes through. "name" is its text, and the first value the default.
local SIZES = {
  {name = "中", scale = 0.85},
  {name = "大", scale = 1.05},
  {name = "小", scale = 0.7},
}
local OPACITIES = {
  {name = "实", alpha = 1},
  {name = "半透", alpha = 0.65},
  {name = "淡", alpha = 0.35},
}
local STICK_PLACES = {
  {name = "居中", jsx = 260, jsy = 260},
  {name = "靠里", jsx = 380, jsy = 330},
  {name = "靠角", jsx = 180, jsy = 260},
}

-- The index of the value whose entry "key" is stored; 1 if there is none.
local function Stored(values, key)
  local stored = UIBattle.GetInputSettingsFromPrefs():GetF(key, values[1][key])
  for i, value in ipairs(values) do
    if math.abs(value[key] - stored) < 0.01 then
      return i
    end
  end
  return 1
end

local function StoreNext(values, key)
  local settings = UIBattle.GetInputSettingsFromPrefs()
  for entry, number in pairs(values[Stored(values, key) % #values + 1]) do
    if entry ~= "name" then
      settings:Set(entry, number)
    end
  end
  UIBattle.SaveInputSettingsToPrefs(settings)
  Battle.UI.mUISkill:ApplyBattleSkillInputSettings(settings)
  Battle.UI.mJs5:ApplyBattleSkillInputSettings(settings)
  Battle.UI.mUISkill.mLuaNode:GetScriptClass():ScaleMiddleCombo()
end

-- Opens the pause form while the player looks at another window, also if he turned away during loading or a story.
BattleFeature("PauseWhileAway")

function PauseWhileAway:OnUpdate()
  if ClientLua.isPlayerAway and self.battle.IsRunning and not Battle.UI:GetActiveForm() then
    Battle.UI:OnKeyBack()
  end
end

Class("UIPauseLua", SoundView)

function UIPauseLua:OnShow()
  Battle.Cur:SetPauseAll(true)
  self:ShowSoundSwitches()
  self.network:ShowStatus(GameContext.mNetworkManager:IsConnected() and "已连接" or "未连接")
  self:ShowInputSettings()
  self:ShowGoals()
  self:ShowGains()
end

function UIPauseLua:OnHide()
  if Battle.Cur then
    Battle.Cur:SetPauseAll(false)
  end
end

-- The states of ui/part/battle/objective.
local OPEN, MET, LOST = 0, 1, 2

-- Shows the goals as the HUD does: a star is lit while its condition is met, as a time limit is from the start.
function UIPauseLua:ShowGoals()
  local row = Battle.Cur.SceneConf
  for n = 1, 3 do
    local line = self["goal" .. n]
    local star = BattleStar.Instance:GetStatus(row["cond_func_" .. n], row["cond_arg_" .. n], true, true)
    line.Node.Active = star ~= nil and (n == 1 or star.cond ~= "Pass")
    if star then
      line:ShowObjectiveDetail(star:Describe(), "", "", star.succ and MET or star.IsLost and LOST or OPEN)
    end
  end
end

function UIPauseLua:ShowGains()
  local gains = Collect(Battle.BattleItemMgr:GetVisibleItems())
  self.txtNoGains.Node.Active = #gains == 0
  self.txtNoGains.Text = NoGainsText(Battle.Cur.SceneConf)
  FillFrom(self.gains, gains, function(row, gain)
    row:Get(UIBattleItem):ShowBattleItem(gain)
  end)
end

function UIPauseLua:ShowInputSettings()
  self.txtSize.Text = SIZES[Stored(SIZES, "scale")].name
  self.txtOpacity.Text = OPACITIES[Stored(OPACITIES, "alpha")].name
  self.txtStick.Text = STICK_PLACES[Stored(STICK_PLACES, "jsx")].name
end

-- From here on: called by the form's buttons.

function UIPauseLua:OnClickSize()
  StoreNext(SIZES, "scale")
  self:ShowInputSettings()
end

function UIPauseLua:OnClickOpacity()
  StoreNext(OPACITIES, "alpha")
  self:ShowInputSettings()
end

function UIPauseLua:OnClickStick()
  StoreNext(STICK_PLACES, "jsx")
  self:ShowInputSettings()
end

function UIPauseLua:OnClickGo()
  Hide("UIPause")
end

UIPauseLua.OnBack = UIPauseLua.OnClickGo

function UIPauseLua:OnClickLeave()
  if Battle.Cur then
    Battle.Cur:ReturnToLobby("")
  end
end
