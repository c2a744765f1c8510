-- A line-up of several heroes: one fights, the others wait unseen on the bench and take his place when called.

local COOL_DOWN = 4
local FOREVER = 9999
local SAFE_SECONDS = 0.8
local FOLLOW_INTERVAL = 0.1               -- seconds
local CHEST = Vector3.new(0, 1, 0)

BattleFeature("HeroSwitch")

function HeroSwitch:Init()
  self.wait = 0
  self.sinceFollowed = 0
  self.started = {}
  self.gains = {}                         -- by hero: how many stacks each gain had when he left
end

-- The next living hero after the steered one in the line-up, which starts over at its end; nil if there is no other.
function HeroSwitch:NextHero()
  local heroes = self.battle:GetPlayerMajorSelfList()
  local first, passed
  for i = 0, heroes.Count - 1 do
    local hero = heroes:At(i)
    if hero == self.steered then
      passed = true
    elseif not hero.IsHPZero then
      if passed then
        return hero
      end
      first = first or hero
    end
  end
  return first
end

-- Also called when the steered hero has died and another one takes his place.
function HeroSwitch:OnPlayerSelfSet(hero)
  local before = self.steered
  self.steered = hero
  if before and before ~= hero then
    self:StepIn(hero, before)
  end
  self.started[hero:GetID()] = true
  self:BenchTheOthers()
  self:OfferNext()
end

function HeroSwitch:OfferNext()
  self.waiting = self:NextHero()
  self.button = HeroButton.new(Battle.UI.mLuaClass.btnSwitch)
  self.button:ShowHero(self.waiting and self.waiting.mOwner.RoleCls)
  self.button.node:Find("Life"):Get(Image).Amount = self.waiting and self.waiting:GetHPR() or 0
end

-- Offers another hero if the one on the button has died. He can die on the bench, where burns go on.
function HeroSwitch:OnPostPlayerDie(dead)
  if dead == self.waiting then
    self:OfferNext()
  end
end

-- Sets whether blows and new ustates reach a hero. They must not reach the bench, although it moves along with the
-- steered hero. Burns that a hero takes to the bench go on.
local function SetWithinReach(hero, isWithinReach)
  hero.mHitBox:SetEnabled(isWithinReach)
  hero.mAttr.bNoUstate = not isWithinReach
end

-- A hero whose node is inactive would leave the roster, so a ustate hides him instead.
function HeroSwitch:BenchTheOthers()
  local heroes = self.battle:GetPlayerMajorSelfList()
  for i = 0, heroes.Count - 1 do
    local hero = heroes:At(i)
    if hero ~= self.steered and not hero.IsHPZero and not hero.mUstateMgr:UstateExist(Id.USTATE_BENCH) then
      hero:SetAction(ActIds.Stand, ActOverride.Always)
      hero.mUstateMgr:AddUstate(Id.USTATE_BENCH, FOREVER, 1, 1, nil, nil)
      SetWithinReach(hero, false)
    end
  end
end

-- Moves the bench to the steered hero, since a zone can wait for the whole team.
function HeroSwitch:MoveBench()
  local place = self.steered:GetLastGroundPos()
  for i = 0, self.battle:GetPlayerMajorSelfCount() - 1 do
    local hero = self.battle:GetPlayerMajorSelfByIndex(i)
    if hero ~= self.steered and not hero.IsHPZero then
      hero:SetPos(place)
    end
  end
end

function HeroSwitch:StepIn(hero, before)
  SetWithinReach(hero, true)
  hero.mUstateMgr:Remove(Id.USTATE_BENCH)
  hero:SetPos(before:GetLastGroundPos())
  hero:SetFaceForce(before:GetFace())
  hero:FitDynamicGroupOnTeleport()
  self:NoteGains(before)
  if self.started[hero:GetID()] then
    self:CatchUp(hero)
  else
    hero:_BuildPlayerSkillList()          -- a gain may have changed his skills
    hero:NotifyBattleStart()              -- the battle has notified only its first hero
    hero.mTriggerMgr:NotifyFocusIn(before)
    hero.mUstateMgr:AddUstate(Id.USTATE_SP, FOREVER, 1, 1, nil, nil)
  end
  hero:RefreshUsableItemSkillChain()
  hero.mUstateMgr:AddUstate(Id.USTATE_SAFE, SAFE_SECONDS, 1, 1, nil, nil)
  self.battle:SpawnPubEffect("born/hero", hero:GetPos() + CHEST, 0)
  Sound.GameAudioMgr:TriggerSimple("dodge")
  self.wait = COOL_DOWN
end

function HeroSwitch:NoteGains(hero)
  local stacks = {}
  for _, gains in ipairs{Battle.BattleItemMgr.lstItems, Battle.BattleItemMgr.lstUstateItems} do
    for gain in each(gains) do
      stacks[gain] = gain.stack
    end
  end
  self.gains[hero:GetID()] = stacks
end

-- The run applies its gains only to one hero, its "plOwner". So a hero who comes back becomes the owner, and gets the
-- gains that he has missed.
function HeroSwitch:CatchUp(hero)
  local run = Battle.BattleItemMgr
  local had = self.gains[hero:GetID()]
  run.plOwner = hero
  for gain in each(run.lstItems) do
    if gain.stack ~= had[gain] then
      run:ApplyBufAdd(gain, gain.stack, true)
    end
  end
  for kept in each(run.lstUstateItems) do
    if kept.stack ~= had[kept] then
      run:AddPersistUstate(kept.idx, kept.str, 0, nil)
    end
  end
end

function HeroSwitch:OnUpdate(seconds)
  if not self.waiting then
    return
  end
  self.wait = self.wait - seconds
  self.button:ShowCoolDown(self.wait / COOL_DOWN)
  self.sinceFollowed = self.sinceFollowed + seconds
  if self.sinceFollowed >= FOLLOW_INTERVAL then
    self.sinceFollowed = 0
    self:MoveBench()
  end
end

-- Switches to the hero on the bench, unless the steered one is hurt, held or carries somebody.
function HeroSwitch:Switch()
  if not self.waiting or self.wait > 0 or not HeroButton.MayAct() then
    return
  end
  if self.steered:CheckCanAct(ActOverride.WhenUnhurt) and not self.steered.mGrab:IsGrabing() then
    BattleLua.Cur:Steer(self.waiting)
  end
end

-- Called by the button and by the keys K and Q.
function UIBattleLua:OnBtnSwitchHero()
  local switch = BattleLua.Feature(HeroSwitch)
  if switch then
    switch:Switch()
  end
end
