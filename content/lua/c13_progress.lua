-- The level bar of the hall, and what a new level brings: a banner, and the functions of the table FuncOpen. A row's
-- "res" names the function's door, which is its button in the hall. A function without a door opens without notice.

Class("UIProgressLua", LiveView)

local SETTLE_SECONDS = 0.6
local FILL_SECONDS = 1
local BANNER_SECONDS = 2.2
local MODAL = 1
local FEATURE = 1

local Unlocks = Mod.FuncOpenMgr

-- What the bar showed last. It outlives the lobby, so that the bar fills with what a stage has brought.
local shown

local function measure()
  local query = Func.QueryCurRoleLvlExp()
  return {
    user = Func.CurUserID,
    level = query.nLvl,
    exp = query.nExpCur,
    needed = query.nExpMaxInLvl,
    top = query.bIsMaxLvl,
    share = query.bIsMaxLvl and 0.999 or query.nExpCur / query.nExpMaxInLvl,
  }
end

local function doorOf(row)
  return Lobby.UI.Node:Find("Main/Doors/" .. row.res)
end

local function features()
  local rows = {}
  for i = 0, Unlocks.Count - 1 do
    local row = Unlocks:At(i)
    if row.type == FEATURE and row.res ~= "" then
      if doorOf(row) then
        rows[#rows + 1] = row
      else
        LogMgr.LogOnce(LogMgr.LOG_UI, "FuncOpen " .. row.guideidx .. ": the hall has no door \"" .. row.res .. "\"")
      end
    end
  end
  return rows
end

-- Whether a function is open, but the player has not been told so yet.
local function isNew(row)
  return Unlocks:IsFuctionHided(row.functype) and Unlocks:IsFunctionOpen(row.functype)
end

-- Called when the lobby starts.
function UIProgressLua:Begin()
  if not shown or shown.user ~= Func.CurUserID then
    shown = measure()
  end
  self:ShowBar(shown, shown)
  self.locks = {}
  for _, row in ipairs(features()) do
    local lock = UI.LoadFromBundle("", "UIFuncLock", doorOf(row)):Get(UIFuncOpenLock)
    lock.nFunc = row.functype
    lock:Refresh()
    self.locks[row] = lock
  end
  self:Resume()
end

-- Begins to follow the player's records after a moment. Also called when the last screen has closed: a screen that
-- covers the hall makes this node inactive, and so ends its delayed calls.
function UIProgressLua:Resume()
  self.telling = false
  self.hasToldAll = false                                  -- of new levels and functions
  for row in pairs(self.locks) do
    -- Celebrate has hidden the sign, and the player may have closed the form before the sign had reached its door.
    doorOf(row):Find("Sign").Active = not isNew(row)
  end
  self.node:DelayCall(SETTLE_SECONDS, "Follow", nil)
end

-- The bar runs to the number of levels gained, plus the filled fraction of the new level.
function UIProgressLua:ShowBar(from, to)
  local format = to.top and "已满级" or "{0}/" .. to.needed
  self.bar:SetProgressBar(from.share, to.level - from.level + to.share)
  self.bar:SetText(format, from.level == to.level and from.exp or 0, to.exp)
end

function UIProgressLua:Refresh()
  local now = measure()
  if self.filling or self.telling then
    return
  end
  if now.level == shown.level and now.exp == shown.exp then
    self:OpenFunctions()
    return
  end
  self.hasToldAll = false
  self:ShowBar(shown, now)
  self.bar:Play(FILL_SECONDS)
  self.filling = true
  self.levelled = false
  shown = now
end

-- Called by the bar each time it is full, which stands for a level gained.
function UIProgressLua:OnBarFull()
  if self.levelled or not Lobby.UI then
    return
  end
  self.levelled = true
  Lobby.UI.mLuaClass.btnUser:ShowUser(Func.CurUser)
  UI.ShowHUDBanner(0, "升级！英雄们也更强了", string.format("%d 级", shown.level))
  Sound.GameAudioMgr:TriggerSimple("System_Notis")
end

-- Called by the bar when it has stopped.
function UIProgressLua:OnBarRests()
  self.filling = false
  self.telling = true
  self.node:DelayCall(self.levelled and BANNER_SECONDS or 0, "OnTold", nil)
end

function UIProgressLua:OnTold()
  self.telling = false
  if Lobby.UI then
    self:Refresh()
  end
end

-- Presents one function that has opened. When its form has closed, the next one follows.
function UIProgressLua:OpenFunctions()
  if Lobby.UI:GetActiveForm() then
    return
  end
  for _, row in ipairs(features()) do
    if isNew(row) then
      self:Celebrate(row)
      return
    end
  end
  Unlocks:NotifyEnterLobby()
  Guide.StartIfDue()
  self.hasToldAll = true
end

function UIProgressLua:Celebrate(row)
  local ui = Lobby.UI
  local sign = doorOf(row):Find("Sign")
  Unlocks:OnFuncOpenSucc(row.functype)
  self.locks[row]:Refresh()
  sign.Active = false
  ui.mUIFuncOpen = ui.mUIFuncOpen or UI.LoadForm("", "UIFuncOpen", MODAL)
  ui.mUIFuncOpen.txtDesc.Text = row.name
  local picture = FunctionParamSet.new(row.ext_params):GetS("pic")
  UI.ShowForm(ui.mUIFuncOpen, MODAL, {pic = picture, type = row.functype, dest = sign})
end
